#pragma once

#include "carlogic/engines/IEngine.h"
#include "vehicles/driving/DrivingInput.h"

namespace Vrumble {

struct EngineInitParams;

/// The engine of a parked car, which never moves anything.
class EngineDummy final : public IEngine {
public:
    void InitEngine(const EngineInitParams&) override {}
    void PhysicsStep(DrivingInput) override {}

    float Speed() const override { return 0; }
    float Torque() const override { return 0; }
    float MaxTorque() const override { return 0; }
    void SetMaxTorque(float) override {}
    float MaxSpeed() const override { return 0; }
    void SetMaxSpeed(float) override {}
};

}  // namespace Vrumble
