/*
 * Registers a marker component that has no fields or behaviour.
 */
#include "combat/pickups/CollectablePowerup.h"

namespace Vrumble {

DEFINE_TYPE(CollectablePowerup, BASES(Component))

}  // namespace Vrumble
