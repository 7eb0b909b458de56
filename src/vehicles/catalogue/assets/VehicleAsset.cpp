/*
 * Defines the type data of VehicleAsset, with Asset as its base and no fields listed.
 */
#include "vehicles/catalogue/assets/VehicleAsset.h"

namespace Vrumble {

DEFINE_TYPE(VehicleAsset, BASES(Asset))

}  // namespace Vrumble
