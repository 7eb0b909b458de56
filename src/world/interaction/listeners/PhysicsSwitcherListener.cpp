/*
 * Registers the listener that toggles its PhysicsSwitcher on an accepted touch.
 */
#include "world/interaction/listeners/PhysicsSwitcherListener.h"

namespace Vrumble {

DEFINE_TYPE(PhysicsSwitcherListener, BASES(BaseListenerComponent) FIELDS(physicSwitcher))

}  // namespace Vrumble
