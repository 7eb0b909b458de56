/*
 * Registers the component along with its fixed collision damage.
 */
#include "vehicles/damage/RegistrableDamageComponent.h"

namespace Vrumble {

DEFINE_TYPE(RegistrableDamageComponent, BASES(Component) FIELDS(fixedCollisionDamage))

}  // namespace Vrumble
