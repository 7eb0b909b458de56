/*
 * Defines the two car controller types, each with its base.
 */
#include "vehicles/CarController.h"

namespace Vrumble {

DEFINE_TYPE(CarController, BASES(VehicleController))
DEFINE_TYPE(SimpleCarController, BASES(CarController))

}  // namespace Vrumble
