#pragma once

#include <cmath>

#include "carlogic/engines/CarStatsSettings.h"
#include "carlogic/engines/IEngine.h"
#include "vehicles/driving/DrivingInput.h"

namespace Vrumble {

/// The engine of the old controller. It drives and steers each wheel, and presses the car to the road.
class CarStats final : public IEngine {
public:
    static constexpr float SPEED_MULTIPLIER = 3.6f;  ///< km/h in one m/s
    static constexpr float SPEED_THRESHOLD = 5;      ///< m/s against its direction from which on it doesn't pull
    static constexpr float DRIFT_THRESHOLD = 0.5f;

    void InitEngine(const EngineInitParams& params) override { parts = params; }
    void PhysicsStep(DrivingInput input) override;

    float Speed() const override { return speed; }
    float Torque() const override { return torque; }
    float MaxTorque() const override { return values.maxTorque; }
    void SetMaxTorque(float value) override { values.maxTorque = value; }
    float MaxSpeed() const override { return values.maxSpeed; }
    void SetMaxSpeed(float value) override { values.maxSpeed = value; }
    float GetSpeedCoefficient(float velocity) const { return velocity / values.maxSpeed; }

    // These values are those of the last step.

    float TargetMotorTorque() const { return targetMotorTorque; }
    float AverageRPMCoeff() const { return averageRPMCoeff; }
    float SteerAngle() const { return steerValue * values.maxSteerAngle; }
    float SideSpeed() const { return sideSpeed; }
    bool IsDrifting() const { return drift; }

    CarStatsSettings values;
    bool Back = false;  ///< it reverses, without steering

private:
    float CutedTorque() const { return values.maxTorque * (1 - values.MaxTorqueWhenMaxSteer * std::abs(steerValue)); }
    float CutedSpeed() const { return values.maxSpeed * (1 - values.MaxSpeedWhenMaxSteer * std::abs(steerValue)); }
    void DriveWheels();

    EngineInitParams parts;
    float speed = 0;
    float sideSpeed = 0;
    float steerValue = 0;
    float targetMotorTorque = 0;
    float torque = 0;
    float averageRPMCoeff = 0;
    bool drift = false;
};

}  // namespace Vrumble
