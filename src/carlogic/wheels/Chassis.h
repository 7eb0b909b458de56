#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class AbstractWheel;
class Axle;
class SteerAxle;

/// The running gear of an older car. By itself it only answers questions about its axles, where it has any.
class Chassis : public Component {
    DECLARE_TYPE(Chassis)
public:
    /// Null on a chassis without axles.
    SteerAxle* GetSteerAxle() const { return steerAxle; }
    Axle* BackAxle() const { return backAxle; }
    /// The axles, the steering one first.
    std::vector<Axle*> Axles() const;
    /// The wheels that are still on the car: from front to back, the left one first.
    virtual std::vector<AbstractWheel*> AllWheels() const;
    /// The middle between its axles, in the space of the car.
    Vector3 GetCenterOffset() const;

    bool IsGrounded() const;
    virtual float AverageRPMCoeff() const;
    /// Whether the rear slides.
    bool IsDrifting() const;

    virtual void Drive(float /*torque*/) {}
    virtual void Steer(float /*steerCoeff*/) {}
    virtual void Brake() {}
    virtual void ReleaseBrakes() {}
    /// Lets one wheel come off in each of the next frames.
    virtual void CrashWheels();

protected:
    Chassis() = default;

    float brakeForce = 7500;  ///< N·m

private:
    Handle<SteerAxle> steerAxle;
    Handle<Axle> backAxle;
    Vector3 centerOffset;
};

}  // namespace Vrumble
