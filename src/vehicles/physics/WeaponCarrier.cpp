/*
 * Registers the component type; how weapons come off is left to subclasses.
 */
#include "vehicles/physics/WeaponCarrier.h"

namespace Vrumble {

DEFINE_TYPE(WeaponCarrier, BASES(Component))

}  // namespace Vrumble
