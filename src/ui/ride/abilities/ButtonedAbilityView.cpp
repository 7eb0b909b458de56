/*
 * Connects a button to the ability: a click activates it, and each update of the view sets whether
 * the button can be pressed.
 */
#include "ui/ride/abilities/ButtonedAbilityView.h"

#include "engine/time/Time.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"

namespace Vrumble {

DEFINE_TYPE(ButtonedAbilityView, BASES(AbilityView) FIELDS(useButton, useAbilityIcon, icon))

void ButtonedAbilityView::Entry() {
    Own(useButton->Clicked().Add([this] { Use(); }));
    // Without the flag, or if the ability has no icon, the template's sprite stays.
    if (useAbilityIcon && icon && ability->Icon()) icon->SetSprite(ability->Icon());
}

void ButtonedAbilityView::UpdateView() {
    useButton->SetInteractable(ability->CheckAvailability());
}

void ButtonedAbilityView::Use() {
    if (ability && Time::Scale() > 0) ability->Activate();
}

}  // namespace Vrumble
