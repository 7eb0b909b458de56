/*
 * Drives one wheel through its collider: callers push in torque, steering and friction, while the
 * frame callback runs the regular update every second frame until a crash. A skid handed over by
 * InitializeViewAndSkid must be there before Init, which lowers it by the wheel's radius. The
 * collider is used without a null check, so it has to exist by then.
 */
#include "carlogic/wheels/Wheel.h"

#include <cmath>
#include <utility>

#include "engine/math/Vector3.h"
#include "engine/physics/FrictionCurve.h"
#include "engine/physics/WheelCollider.h"
#include "engine/scene/Transform.h"
#include "vehicles/view/Skid.h"

namespace Vrumble {

DEFINE_TYPE(Wheel, BASES(AbstractWheel) FIELDS(steerDeviation, skid, maxRpm, steer, brakeForce, slipToSkid))

void Wheel::OnCreate() {
    InitBaseStiffness();
    // Wheels at positive x begin with a skipped frame, so the two sides never update in the same
    // one if they start together.
    passFrame = GetTransform().LocalPosition().x > 0;
}

void Wheel::Init(float brakeForceValue) {
    brakeForce = brakeForceValue;
    if (skid) skid->GetTransform().Move(-Vector3::Up() * GetCollider()->Radius());
}

void Wheel::Init(float brakeForceValue, float slipToSkidValue) {
    Init(brakeForceValue);
    slipToSkid = slipToSkidValue;
}

void Wheel::InitValues(const FrictionCurve& forwardFriction, const FrictionCurve& sidewaysFriction) {
    GetCollider()->SetForwardFriction(forwardFriction);
    GetCollider()->SetSidewaysFriction(sidewaysFriction);
}

void Wheel::InitializeViewAndSkid(Transform* wheelView, Skid* skidValue) {
    representarion = wheelView;
    skid = skidValue;
}

void Wheel::MaxSpeed(float value) {
    maxRpm = ComputeMaxRPM(value);
}

void Wheel::SetMotorTorque(float value) {
    constexpr float Smoothing = 0.1f;
    WheelCollider& wheel = *GetCollider();
    // The absolute value makes the limit hold in reverse too.
    cutOff = maxRpm < std::abs(wheel.Rpm());
    // A steady request for 100 from rest gives 10, then 19, then 27.1. The cut and a request of 0
    // bypass the smoothing, so no torque lingers.
    wheel.SetMotorTorque(cutOff || value == 0 ? 0 : wheel.MotorTorque() + (value - wheel.MotorTorque()) * Smoothing);
}

void Wheel::SetSteerValue(float angle) {
    if (steer) GetCollider()->SetSteerAngle(angle);
}

void Wheel::SetTorqueAndSteer(float torque, float steerValue) {
    GetCollider()->SetMotorTorque(torque);
    // With a steerValue of 10 and a deviation of 4, a wheel at positive x gets 14 degrees and one
    // at negative x 6.
    SetSteerValue(steerValue + (GetTransform().LocalPosition().x >= 0 ? steerDeviation : -steerDeviation));
}

void Wheel::OnFrame() {
    if (IsCrashed()) return;
    if (!std::exchange(passFrame, !passFrame)) NormalUpdate();
}

void Wheel::TrySkidEmit() {
    if (!skid) return;
    const auto& hit = GetCollider()->GroundHit();
    isDrifting = std::abs(hit ? hit->sidewaysSlip : 0) >= slipToSkid;
    // In the air the slip counts as 0, which still reaches a slipToSkid of 0, so ground contact is
    // asked for as well.
    skid->SetEmit(isDrifting && hit);
}

void Wheel::OnCrash() {
    if (skid) skid->Release();
}

}  // namespace Vrumble
