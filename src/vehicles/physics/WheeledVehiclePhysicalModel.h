#pragma once

#include "vehicles/physics/PhysicalChassis.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

/// A body on wheels.
class WheeledVehiclePhysicalModel : public VehiclePhysicalModel {
    DECLARE_TYPE(WheeledVehiclePhysicalModel)
public:
    PhysicalChassis* Chassis() override { return &chassis; }
    bool IsValid() const override { return VehiclePhysicalModel::IsValid() && chassis.IsValid(); }
    bool IsGrounded() const override { return chassis.IsGrounded(); }

    /// Checks the model, and pairs the wheels into axles.
    void ValidateModel() override;
    void OnCrash() override;

protected:
    WheeledVehiclePhysicalModel() = default;

private:
    int steerAxleIndex = 0;  ///< from the front

    PhysicalChassis chassis;
};

}  // namespace Vrumble
