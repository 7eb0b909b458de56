#pragma once

#include <string>
#include <utility>

#include "carlogic/engines/IEngine.h"
#include "carlogic/engines/OldEngineStats.h"
#include "engine/scene/Handle.h"
#include "vehicles/driving/DrivingInput.h"

namespace Engine {
class Body;
}  // namespace Engine

namespace Vrumble {

struct EngineInitParams;

/// The engine of a two-axle car. It pushes and turns the body itself, and tells the chassis what torque goes with that.
class OldEngine final : public IEngine {
public:
    static constexpr float k_maxAltitude = 20;  ///< m; above it nothing pushes

    explicit OldEngine(OldEngineStats stats = {}) : stats(std::move(stats)) {}

    void InitEngine(const EngineInitParams& params) override { vehicle = params.rigidbody; }
    void PhysicsStep(DrivingInput input) override;

    float Speed() const override { return vehicle ? vehicle->Velocity().Length() : 0; }
    float Torque() const override { return torque; }
    float MaxTorque() const override { return stats.torqueCurve.maxValue; }
    void SetMaxTorque(float value) override { stats.torqueCurve.maxValue = value; }
    float MaxSpeed() const override { return stats.maxSpeed; }
    void SetMaxSpeed(float value) override { stats.maxSpeed = value; }

    CurvedValue* TorqueCurve() override { return &stats.torqueCurve; }
    CurvedValue* BoostCurve() override { return &stats.boostCurve; }

    std::string ToJson() const;

    OldEngineStats stats;

private:
    void OnStart() override;
    void TurnBody() const;

    Handle<Body> vehicle;
    // Torque and what follows are those of the last step.
    float torque = 0;
    float speedCoeff = 0;
    float steerCoeff = 0;
};

}  // namespace Vrumble
