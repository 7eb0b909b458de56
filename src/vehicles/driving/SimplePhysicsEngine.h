#pragma once

#include <algorithm>

#include "vehicles/driving/VehicleEngine.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

/// Slides whatever has no wheels along the ground, at its full speed or not at all.
class SimplePhysicsEngine final : public VehicleEngine {
public:
    struct EngineStats {
        REFLECT_RECORD(EngineStats, FIELDS(maxSpeed, turnSpeed))

        float maxSpeed = 1;   ///< m/s
        float turnSpeed = 1;  ///< degrees in a physics step
    };

    SimplePhysicsEngine(const EngineStats& stats, VehiclePhysicalModel& model)
        : model(&model), maxSpeed(Limit(stats.maxSpeed)), turnSpeed(Limit(stats.turnSpeed)) {}

    float MaxSpeed() const override { return maxSpeed; }
    void SetMaxSpeed(float value) override { maxSpeed = Limit(value); }

protected:
    /// What has fallen or flown out of the world stops for good.
    bool IsValidModel() const override;
    void OnPhysicsStep(DrivingInput input) override;

private:
    static float Limit(float value) { return std::clamp(value, 0.1f, 1000.f); }

    Handle<VehiclePhysicalModel> model;
    float maxSpeed;
    float turnSpeed;
};

}  // namespace Vrumble
