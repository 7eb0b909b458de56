#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Handle.h"
#include "vehicles/damage/DamageableVehicleOptions.h"
#include "vehicles/damage/FixedDamage.h"

namespace Vrumble {

class VehicleController;

/// Changes vehicles that are built already, such as the police's for one game mode.
class VehicleConfiguratorAsset : public Asset {
    DECLARE_TYPE(VehicleConfiguratorAsset)
public:
    virtual void Configure(VehicleController& vehicle) const = 0;
};

/// Says what a vehicle does to the player who runs into it, and what can hurt it.
class BaseVehicleConfiguratorAsset : public VehicleConfiguratorAsset {
    DECLARE_TYPE(BaseVehicleConfiguratorAsset)
public:
    void Configure(VehicleController& vehicle) const override;

private:
    bool useFixedCollisionDamage = true;
    FixedDamage fixedCollisionDamage{.damageAmount = 50, .armorIgnore = 100};
    bool allowDamageableOptions = true;
    DamageableVehicleOptions damageableVehicleOptions;
    Handle<VehicleConfiguratorAsset> additionalConfigurator;  ///< goes first
};

}  // namespace Vrumble
