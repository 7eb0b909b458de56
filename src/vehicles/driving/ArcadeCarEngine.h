#pragma once

#include "vehicles/driving/VehicleEngine.h"
#include "vehicles/stats/ArcadeEngineStats.h"

namespace Vrumble {

class WheeledVehiclePhysicalModel;

/// Drives a car as players like it: a push from behind helps the wheels, and the whole car turns with the steering.
class ArcadeCarEngine final : public VehicleEngine {
public:
    ArcadeCarEngine(const ArcadeEngineStats& stats, WheeledVehiclePhysicalModel& model) : stats(stats), model(&model) {}

    float MaxSpeed() const override { return stats.maxSpeed; }
    void SetMaxSpeed(float value) override { stats.maxSpeed = value; }

    /// How far the car turns on the spot in a physics step, in degrees to the right.
    float GetEulerChanges() const;

    /// Switched off, the car turns by the same angle in each physics step, however long that is.
    bool Asskid = true;

protected:
    void OnStart() override;
    void OnStop() override;
    bool IsValidModel() const override;
    void OnPhysicsStep(DrivingInput input) override;

private:
    /// False high above the district, deep below it, and after too long in the air.
    bool CanWork() const;
    void ApplyStroke(DrivingInput input);
    /// What has thrown the car over doesn't end the ride: it comes back onto its wheels.
    void StayUpright() const;

    ArcadeEngineStats stats;  ///< its own: others drive at their own speed
    Handle<WheeledVehiclePhysicalModel> model;

    // As of the last physics step.
    float speedCoeff = 0;  ///< part of the maximum speed
    float steerCoeff = 0;
    float flyTime = 0;  ///< seconds since a wheel touched the ground
};

}  // namespace Vrumble
