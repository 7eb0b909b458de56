/*
 * Translates a state or a plain flag into calls of the virtual setters, so derived buttons share
 * one meaning of ButtonState.
 */
#include "ui/framework/buttons/MenuButtonBase.h"

namespace Vrumble {

DEFINE_TYPE(MenuButtonBase, BASES(Component))

void MenuButtonBase::SetState(ButtonState state) {
    SetActive(state != ButtonState::Inactive);
    SetInteractable(state != ButtonState::NonInteractable);
}

void MenuButtonBase::SetComingSoon(bool value) {
    ComingSoonOptions options;
    options.SetTargetState(ButtonState::NonInteractable);
    // The options live only until this call returns, so an override must copy what it needs and
    // not keep the pointer.
    SetComingSoon(value ? &options : nullptr);
}

}  // namespace Vrumble
