#include "engine/ui/controls/Button.h"

namespace Engine {

DEFINE_TYPE(Button, BASES(Control) FIELDS(clicked) CALLS(Click))

void Button::Click() {
    if (CanInteract()) clicked.Invoke();
}

}  // namespace Engine
