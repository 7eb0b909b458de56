/*
 * Registers the component that empties the damageable registry when it is created.
 */
#include "vehicles/damage/DamageableRegistryCleaner.h"

namespace Vrumble {

DEFINE_TYPE(DamageableRegistryCleaner, BASES(Component) CREATION_ORDER(-10))

}  // namespace Vrumble
