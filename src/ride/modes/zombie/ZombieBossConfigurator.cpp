/*
 * Adds a `ZombieBossSetter` to the vehicle's object and lets it mark the vehicle as a boss; the
 * asset itself keeps no state.
 */
#include "ride/modes/zombie/ZombieBossConfigurator.h"

#include "combat/weapons/targets/ZombieBossSetter.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(ZombieBossConfigurator, BASES(VehicleConfiguratorAsset))

void ZombieBossConfigurator::Configure(VehicleController& vehicle) const {
    vehicle.Owner().Add<ZombieBossSetter>()->SetVehicleAsBoss(vehicle);
}

}  // namespace Vrumble
