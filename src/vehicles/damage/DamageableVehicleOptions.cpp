/*
 * Lists the fields that limit what can hurt a vehicle.
 */
#include "vehicles/damage/DamageableVehicleOptions.h"

namespace Vrumble {

DEFINE_TYPE(DamageableVehicleOptions, FIELDS(ignoreSameGroup, useDamageMask, canDamageMask))

}  // namespace Vrumble
