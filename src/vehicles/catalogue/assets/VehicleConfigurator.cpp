/*
 * Applies an asset's settings to a vehicle that is built already. Fixed collision damage is
 * registered for the vehicle's owner object and damageable options for its body, each only when
 * its flag is set.
 */
#include "vehicles/catalogue/assets/VehicleConfigurator.h"

#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(VehicleConfiguratorAsset, BASES(Asset))
DEFINE_TYPE(BaseVehicleConfiguratorAsset,
            BASES(VehicleConfiguratorAsset)
                FIELDS(useFixedCollisionDamage, fixedCollisionDamage, allowDamageableOptions, damageableVehicleOptions,
                       additionalConfigurator))

void BaseVehicleConfiguratorAsset::Configure(VehicleController& vehicle) const {
    // Configurators can form a chain this way. It must not lead back to this asset, or the calls
    // would never end.
    if (additionalConfigurator) additionalConfigurator->Configure(vehicle);
    if (useFixedCollisionDamage) DamageableRegistry::RegisterCollisionDamageInfo(vehicle.Owner(), fixedCollisionDamage);
    if (allowDamageableOptions && vehicle.GetBody())
        VehicleRegistry::RegisterDamageableOptions(*vehicle.GetBody(), damageableVehicleOptions);
}

}  // namespace Vrumble
