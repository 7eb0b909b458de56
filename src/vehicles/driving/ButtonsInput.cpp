/*
 * Takes over the player's steering when it starts with both buttons, and hands it back to the
 * default when it is destroyed.
 */
#include "vehicles/driving/ButtonsInput.h"

#include "engine/scene/SceneObject.h"
#include "ui/framework/buttons/InputPanel.h"
#include "vehicles/driving/TouchInput.h"

namespace Vrumble {

DEFINE_TYPE(ButtonsInput, BASES(Component) FIELDS(leftButton, rightButton))

void ButtonsInput::OnStart() {
    if (leftButton && rightButton) {
        TouchInput::OverrideInput(*this);
    } else {
        Destroy(&Owner());
    }
}

void ButtonsInput::OnDestroy() {
    // Another input may have taken over in the meantime, and that one must stay.
    if (TouchInput::IsCurrent(*this)) TouchInput::OverrideWithDefault();
}

bool ButtonsInput::IsLeftPressed() const {
    return leftButton && leftButton->IsPressed();
}

bool ButtonsInput::IsRightPressed() const {
    return rightButton && rightButton->IsPressed();
}

}  // namespace Vrumble
