#pragma once

#include "combat/weapons/WeaponSystemInstaller.h"
#include "vehicles/physics/PhysicalChassis.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

/// A body on wheels; every car has one.
class SimpleCarModel final : public VehiclePhysicalModel {
    DECLARE_TYPE(SimpleCarModel)
public:
    PhysicalChassis* Chassis() override { return &chassis; }
    WeaponSystemInstaller* WeaponSystem() const override { return weaponSystem; }
    bool IsValid() const override { return VehiclePhysicalModel::IsValid() && chassis.IsValid(); }
    bool IsGrounded() const override { return chassis.IsGrounded(); }

    /// Its weapons come off, too.
    void OnCrash() override;

protected:
    void OnCreate() override;

private:
    int steerAxleIndex = 0;  ///< from the front

    Handle<WeaponSystemInstaller> weaponSystem;
    PhysicalChassis chassis;
};

}  // namespace Vrumble
