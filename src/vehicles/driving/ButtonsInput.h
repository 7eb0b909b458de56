#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "vehicles/driving/IInput.h"

namespace Vrumble {

class InputPanel;

/// Two buttons on the screen steer as long as their scene has them.
class ButtonsInput final : public Component, public IInput {
    DECLARE_TYPE(ButtonsInput)
public:
    const char* InputName() const override { return "ButtonsInput"; }
    bool IsDoubleSideTouch() const override { return IsLeftPressed() && IsRightPressed(); }
    float GetMainAxis() const override { return float(IsRightPressed()) - float(IsLeftPressed()); }

protected:
    /// A component without both buttons destroys its object, and the player steers as before.
    void OnStart() override;
    void OnDestroy() override;

private:
    bool IsLeftPressed() const;
    bool IsRightPressed() const;

    Handle<InputPanel> leftButton;
    Handle<InputPanel> rightButton;
};

}  // namespace Vrumble
