/*
 * Defines the component's type and looks the storage up on a given vehicle.
 */
#include "combat/powerups/PowerupStorage.h"

#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(PowerupStorage, BASES(Component))

PowerupStorage* VehicleExtensions::TryGetPowerupStorage(const VehicleController& vehicle) {
    return vehicle.Get<PowerupStorage>();
}

}  // namespace Vrumble
