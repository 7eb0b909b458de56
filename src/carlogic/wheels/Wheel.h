#pragma once

#include "carlogic/wheels/AbstractWheel.h"
#include "engine/scene/Handle.h"

namespace Engine {
struct FrictionCurve;
class Transform;
}  // namespace Engine

namespace Vrumble {

class Skid;

/// A wheel that is driven, and may steer. It keeps to a speed limit, and leaves marks when it slides.
class Wheel final : public AbstractWheel {
    DECLARE_TYPE(Wheel)
public:
    /// Puts the skid down on the road.
    void Init(float brakeForceValue);
    void Init(float brakeForceValue, float slipToSkidValue);
    void InitValues(const FrictionCurve& forwardFriction, const FrictionCurve& sidewaysFriction);
    void InitializeViewAndSkid(Transform* wheelView, Skid* skidValue);

    const FrictionCurve& ForwardFriction() const { return GetCollider()->ForwardFriction(); }
    const FrictionCurve& SidewaysFriction() const { return GetCollider()->SidewaysFriction(); }
    bool Steer() const { return steer; }
    float BrakeForce() const { return brakeForce; }

    /// The motor is cut while the tyre runs faster than that, in m/s.
    void MaxSpeed(float value);
    /// Whether the last request for torque was refused for that.
    bool CutOff() const { return cutOff; }
    /// Each call goes a tenth of the way there; 0 is reached at once.
    void SetMotorTorque(float value);
    /// Takes degrees. A wheel that doesn't steer ignores them.
    void SetSteerValue(float angle);
    /// The torque at once, whatever the speed; the wheel points outwards by its deviation.
    void SetTorqueAndSteer(float torque, float steerValue);

protected:
    void OnCreate() override;
    void OnFrame() override;
    void TrySkidEmit() override;
    void OnCrash() override;

private:
    float steerDeviation = 4;  ///< degrees
    Handle<Skid> skid;         ///< may be missing
    float maxRpm = 4000;       ///< turns a minute
    bool steer = false;
    float brakeForce = 0;     ///< N·m
    float slipToSkid = 0.2f;  ///< radians

    bool cutOff = false;
    bool passFrame = false;  ///< the two sides of a car take turns
};

}  // namespace Vrumble
