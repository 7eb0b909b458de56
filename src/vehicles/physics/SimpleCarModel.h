#pragma once

#include "vehicles/physics/WeaponCarrier.h"
#include "vehicles/physics/WheeledVehiclePhysicalModel.h"

namespace Vrumble {

/// A body on wheels that carries weapons; every car has one.
class SimpleCarModel final : public WheeledVehiclePhysicalModel {
    DECLARE_TYPE(SimpleCarModel)
public:
    WeaponCarrier* WeaponSystem() const override { return weaponSystem; }

    void ValidateModel() override;
    /// A wreck also drops its weapons.
    void OnCrash() override;

private:
    Handle<WeaponCarrier> weaponSystem;  ///< the first one on or below its object when none is set
};

}  // namespace Vrumble
