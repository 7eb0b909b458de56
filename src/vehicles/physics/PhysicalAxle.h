#pragma once

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/physics/WheelCollider.h"
#include "vehicles/physics/Axle.h"

namespace Vrumble {

class Skid;

/// Two wheels that turn together.
struct PhysicalAxle : VehicleSystem::Axle<WheelCollider> {
    using Axle::Axle;

    bool IsGrounded() const { return (left && left->IsGrounded()) || (right && right->IsGrounded()); }

    void Drive(float torque) const {
        left->SetMotorTorque(torque);
        right->SetMotorTorque(torque);
    }
    void Brake(float torque) const {
        left->SetBrakeTorque(torque);
        right->SetBrakeTorque(torque);
    }
    /// Degrees; the right wheel turns further to the right by twice `delta`.
    void Steer(float angle, float delta) const {
        left->SetSteerAngle(angle - delta);
        right->SetSteerAngle(angle + delta);
    }

    /// `grip` multiplies how hard the tyres hold; `drift` is the time, in seconds, in which they catch a slide.
    void SetGrip(float grip, float drift) const;

    /// The skids go where the wheels touch the ground, and show when those slide sideways by that much or more. Until
    /// the result is disposed.
    Disposable Bind(const VehicleSystem::Axle<Skid>& skidAxle, float slipToSkid) const;
};

}  // namespace Vrumble
