#pragma once

#include <vector>

#include "carlogic/wheels/Wheel.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Body.h"
#include "engine/scene/Handle.h"
#include "vehicles/driving/DrivingInput.h"
#include "vehicles/driving/VehicleEngine.h"

namespace Engine {
class Body;
}  // namespace Engine

namespace Vrumble {

class Wheel;

struct EngineInitParams {
    Handle<Body> rigidbody;
    std::vector<Handle<Wheel>> wheels;  ///< for an engine that drives them by itself
};

/// The engine of an older car. It runs while the ignition is on, and its car steps it.
class IEngine : public VehicleEngine {
public:
    virtual void InitEngine(const EngineInitParams& params) = 0;
    virtual void PhysicsStep(DrivingInput input) = 0;

    /// The speed in m/s.
    virtual float Speed() const = 0;
    /// N·m on each wheel, as of the last step.
    virtual float Torque() const = 0;
    virtual float MaxTorque() const = 0;
    virtual void SetMaxTorque(float value) = 0;

    float SpeedCoeff() const { return MaxSpeed() != 0 ? Speed() / MaxSpeed() : 0; }
    float TorqueCoeff() const { return MaxTorque() != 0 ? Torque() / MaxTorque() : 0; }

protected:
    /// The part of a velocity, in the car's own space, that goes to the right. A slow car doesn't slide.
    static float SideShare(Vector3 localVelocity) {
        constexpr float SideSpeedThreshold = 5;  // m/s
        const float speed = localVelocity.Length();
        return speed > SideSpeedThreshold ? localVelocity.x / speed : 0;
    }

private:
    bool IsValidModel() const final { return true; }
    void OnPhysicsStep(DrivingInput) final {}
};

}  // namespace Vrumble
