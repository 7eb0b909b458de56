/*
 * Registers the type under `VehicleController`, whose behaviour it takes over unchanged.
 */
#include "vehicles/SimplePhysicalEntityController.h"

namespace Vrumble {

DEFINE_TYPE(SimplePhysicalEntityController, BASES(VehicleController))

}  // namespace Vrumble
