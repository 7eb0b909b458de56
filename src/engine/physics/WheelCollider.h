#pragma once

#include <optional>

#include "engine/math/Quaternion.h"
#include "engine/physics/BodyPart.h"
#include "engine/physics/FrictionCurve.h"
#include "engine/physics/WheelHit.h"

namespace Engine {

/// A wheel on a spring that carries, drives and steers the body above it. Its object stands where the wheel's middle
/// is when the spring is pressed together, and that object's layer tells what the wheel rolls on.
class WheelCollider final : public BodyPart {
    DECLARE_TYPE(WheelCollider)
public:
    float Radius() const { return radius; }
    void SetRadius(float value);
    float Mass() const { return mass; }
    void SetMass(float value);
    float Travel() const { return travel; }
    void SetTravel(float value);

    /// N·m; above 0 drives forward.
    float MotorTorque() const { return motorTorque; }
    void SetMotorTorque(float value);
    /// N·m against the wheel's turning, never below 0.
    float BrakeTorque() const { return brakeTorque; }
    void SetBrakeTorque(float value);
    /// Degrees; above 0 steers to the right.
    float SteerAngle() const { return steerAngle; }
    void SetSteerAngle(float value) { steerAngle = value; }

    const FrictionCurve& ForwardFriction() const { return forwardFriction; }
    void SetForwardFriction(const FrictionCurve& value);
    const FrictionCurve& SidewaysFriction() const { return sidewaysFriction; }
    void SetSidewaysFriction(const FrictionCurve& value);
    /// Seconds in which a rolling wheel catches most of a slide, as far as its tyre holds; 0 stops it at once.
    float SlideTime() const { return slideTime; }
    void SetSlideTime(float value) { slideTime = value; }

    /// Turns a minute; below 0 backwards.
    float Rpm() const;
    bool IsGrounded() const { return hit.has_value(); }
    /// Empty while the wheel is in the air.
    const std::optional<WheelHit>& GroundHit() const { return hit; }

    struct Pose {
        Vector3 position;
        Quaternion rotation;
    };
    /// Where the wheel is to be drawn: on its spring, steered and turned.
    Pose WorldPose() const;

protected:
    void OnDisable() override;

private:
    friend class WheelSolver;

    void WakeBody();

    float radius = 0.35f;  ///< m
    float mass = 20;       ///< kg
    float travel = 0.2f;   ///< m that the spring can give way
    float springRate = 2;  ///< swings a second that the body would make on its springs
    float damping = 0.7f;  ///< 1 stops the swinging at once, 0 never
    float sideForceHeight =
        0.7f;  ///< where the tyre pushes sideways: 0 on the ground, which rolls a car over, 1 at its centre of mass
    FrictionCurve forwardFriction;
    FrictionCurve sidewaysFriction{0.2f, 1, 0.5f, 0.75f, 1};
    float slideTime = 0;  ///< s

    float motorTorque = 0;
    float brakeTorque = 0;
    float steerAngle = 0;

    float spin = 0;       ///< radians a second
    float turned = 0;     ///< radians, within one turn
    float springOut = 0;  ///< m below the highest place
    std::optional<WheelHit> hit;
};

}  // namespace Engine
