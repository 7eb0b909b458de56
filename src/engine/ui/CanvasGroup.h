#pragma once

#include "engine/ui/UiPart.h"

namespace Engine {

/// Rules over everything on its object and below. Of several groups above something, the alphas multiply, and a single
/// "no" is enough.
class CanvasGroup final : public UiPart {
    DECLARE_TYPE(CanvasGroup)
public:
    float Alpha() const { return alpha; }
    void SetAlpha(float value);
    /// Controls below react; otherwise they look and act as if switched off.
    bool IsInteractable() const { return isInteractable; }
    void SetInteractable(bool value);
    /// Presses land on what is below; otherwise on what lies behind.
    bool BlocksPresses() const { return blocksPresses; }
    void SetBlocksPresses(bool value);

    /// What all groups above an object say, its own included.
    static bool AllowInteraction(const RectTransform& rect);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    float alpha = 1;
    bool isInteractable = true;
    bool blocksPresses = true;
};

}  // namespace Engine
