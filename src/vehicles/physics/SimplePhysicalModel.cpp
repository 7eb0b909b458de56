/*
 * Registers a model that adds nothing to its base class.
 */
#include "vehicles/physics/SimplePhysicalModel.h"

namespace Vrumble {

DEFINE_TYPE(SimplePhysicalModel, BASES(VehiclePhysicalModel))

}  // namespace Vrumble
