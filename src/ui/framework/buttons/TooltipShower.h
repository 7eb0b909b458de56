#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

/// Shows an object for a while after a click, or until the player presses something else.
class TooltipShower final : public Component {
    DECLARE_TYPE(TooltipShower)
protected:
    void OnCreate() override;

private:
    void OnButtonClicked();

    Handle<Button> _button;
    Handle<SceneObject> _objectToShow;
    float _time = 2;  ///< seconds
    Disposable showProcess;
};

}  // namespace Vrumble
