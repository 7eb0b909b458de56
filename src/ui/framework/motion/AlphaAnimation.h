#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class CanvasGroup;
}

namespace Vrumble {

/// Something that can be more or less clear; 1 is solid.
class IHasAlpha {
public:
    virtual ~IHasAlpha() = default;
    virtual float Alpha() const = 0;
    virtual void SetAlpha(float value) = 0;
};

/// The alpha of a canvas group.
class CanvasGroupAlpha final : public Component, public IHasAlpha {
    DECLARE_TYPE(CanvasGroupAlpha)
public:
    float Alpha() const override;
    void SetAlpha(float value) override;

private:
    CanvasGroup& Group() const;

    Handle<CanvasGroup> canvasGroup;  ///< that of its own object when none is set
};

/// Lets what is beside it fade in and out, over and over, in game time.
class AlphaAnimation final : public Component {
    DECLARE_TYPE(AlphaAnimation)
protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;

private:
    float duration = 1;  ///< seconds one way
    float min = 0;       ///< it begins here
    float max = 1;

    Handle<IHasAlpha> target;
    float tempTime = 0;  ///< seconds since it was enabled
};

}  // namespace Vrumble
