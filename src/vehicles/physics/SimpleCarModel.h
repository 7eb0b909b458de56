#pragma once

#include "vehicles/physics/PhysicalChassis.h"
#include "vehicles/physics/VehiclePhysicalModel.h"
#include "vehicles/physics/WeaponCarrier.h"

namespace Vrumble {

/// A body on wheels; every car has one.
class SimpleCarModel final : public VehiclePhysicalModel {
    DECLARE_TYPE(SimpleCarModel)
public:
    PhysicalChassis* Chassis() override { return &chassis; }
    WeaponCarrier* WeaponSystem() const override { return weaponSystem; }
    bool IsValid() const override { return VehiclePhysicalModel::IsValid() && chassis.IsValid(); }
    bool IsGrounded() const override { return chassis.IsGrounded(); }

    /// A wreck also drops its weapons.
    void OnCrash() override;

protected:
    void OnCreate() override;

private:
    int steerAxleIndex = 0;  ///< from the front

    Handle<WeaponCarrier> weaponSystem;
    PhysicalChassis chassis;
};

}  // namespace Vrumble
