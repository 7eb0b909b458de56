#pragma once

#include "vehicles/driving/VehicleEngine.h"

namespace Vrumble {

/// The engine of a vehicle that never moves by itself.
class DumbEngine final : public VehicleEngine {
public:
    float MaxSpeed() const override { return 1; }  // speeds are told as parts of it
    void SetMaxSpeed(float) override {}

protected:
    bool CanStart() const override { return false; }
    bool IsValidModel() const override { return false; }
    void OnPhysicsStep(DrivingInput) override {}
};

}  // namespace Vrumble
