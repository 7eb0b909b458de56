/*
 * Press and click both lead to Click, where CanInteract decides; actsAtPress lets only one of them
 * through to it.
 */
#include "engine/ui/controls/Button.h"

namespace Engine {

DEFINE_TYPE(Button, BASES(Control) FIELDS(actsAtPress, clicked) CALLS(Click))

void Button::Click() {
    if (CanInteract()) clicked.Invoke();
}

void Button::OnPress(const PointerEvent& event) {
    Control::OnPress(event);
    if (actsAtPress) Click();
}

void Button::OnClick(const PointerEvent&) {
    if (!actsAtPress) Click();
}

}  // namespace Engine
