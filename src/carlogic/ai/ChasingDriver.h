#pragma once

#include <memory>
#include <optional>

#include "carlogic/ai/ChaseSettings.h"
#include "carlogic/ai/RoadRoute.h"
#include "carlogic/ai/ThreeRaySensor.h"
#include "engine/scene/Handle.h"
#include "vehicles/driving/DrivingInput.h"

namespace Vrumble {

class ITargetProvider;
class VehicleController;

/// Drives one car after its target. It takes the roads while the target is far, and goes for a flank when it is near.
class ChasingDriver {
public:
    /// Puts the car on its way at once.
    ChasingDriver(VehicleController& host, std::shared_ptr<ITargetProvider> targetProvider,
                  const ChaseSettings& settings);
    ChasingDriver(const ChasingDriver&) = delete;

    /// What the car is to do in this frame. Without a target, or as a wreck, it goes on as before.
    DrivingInput Drive();

private:
    void InitCarBaseState(Vector3 firstDestination);
    ThreeRaySensor CreateSensor() const;

    /// How a driver who doesn't plan ahead chooses: the target itself, its flank, or the next road square on the way to
    /// it.
    void SelectTargetPosition(const Transform& target);
    Vector3 ChooseTargetPoint(const Transform& target);
    /// How a driver who plans ahead chooses.
    void ChooseDestination(const Transform& target);
    /// What part of its speed the car makes use of now.
    float GetHaste(const Transform& target, float distance) const;
    void SetHaste(float haste);
    void LookAround(const Transform& target, Vector3 goal);
    /// Wrecks a car that no way leads on, which makes room for another.
    void GiveUp() const;
    void SwapSides();

    DrivingInput SteerAround() const;
    /// `bend` is in degrees.
    float GetThrottle(float bend) const;
    DrivingInput SteerDirectly();
    DrivingInput BackOff(DrivingInput wanted);

    Transform& Place() const;
    float Speed() const;

    Handle<VehicleController> host;
    std::shared_ptr<ITargetProvider> targetProvider;
    ChaseSettings settings;
    std::optional<ThreeRaySensor> sensor;  ///< none for a car that doesn't mind what is in its way
    float maxSpeed;                        ///< m/s
    float writtenMaxSpeed;                 ///< m/s; what the engine had when the driver last set it

    // What it knows since it last looked around.
    float sinceLook;  ///< seconds
    bool seesTarget = false;
    RoadRoute route;
    std::optional<Vector3> detour;  ///< around what is between it and its destination

    Vector3 destination;
    DrivingInput input;
    float side = 1;      ///< of the target that it goes for: 1 is the right one
    float sideTime = 0;  ///< seconds since it chose that side
    bool isTurning = false;
    float standingTime = 0;  ///< seconds for which it has tried to get on
    float backingTime = 0;   ///< seconds for which it still backs off
};

}  // namespace Vrumble
