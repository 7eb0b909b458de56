/*
 * Lists the two values that can replace those of a hit.
 */
#include "vehicles/damage/FixedDamage.h"

namespace Vrumble {

DEFINE_TYPE(FixedDamage, FIELDS(damageAmount, armorIgnore))

}  // namespace Vrumble
