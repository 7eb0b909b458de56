/*
 * Treats two wheels as one unit. Drive and Brake write to the colliders and skip a side that has
 * none, while questions about the axle go through TrueForOne or Average, which apply a function to
 * each wheel present.
 */
#include "carlogic/wheels/Axle.h"

#include "carlogic/wheels/AbstractWheel.h"
#include "engine/physics/WheelCollider.h"

namespace Vrumble {

DEFINE_TYPE(Axle, BASES(Component) FIELDS(left, right, isDriving))

WheelCollider* Axle::Left() const {
    return left ? left->GetCollider() : nullptr;
}

WheelCollider* Axle::Right() const {
    return right ? right->GetCollider() : nullptr;
}

void Axle::Drive(float torque) const {
    // The wheels keep the torque set last, so call Drive(0) before SetDriving(false) if they are
    // to stop pulling.
    if (!isDriving) return;
    for (WheelCollider* wheel : {Left(), Right()})
        if (wheel) wheel->SetMotorTorque(torque);
}

void Axle::Brake(float force) const {
    // Unlike Drive, this reaches the wheels of an undriven axle too.
    for (WheelCollider* wheel : {Left(), Right()})
        if (wheel) wheel->SetBrakeTorque(force);
}

bool Axle::TrueForOne(const std::function<bool(const AbstractWheel&)>& predicate) const {
    // The right wheel is asked only if the left one is missing or fails the test.
    return (left && predicate(*left)) || (right && predicate(*right));
}

bool Axle::IsGrounded() const {
    return TrueForOne(&AbstractWheel::IsGrounded);
}

bool Axle::IsDrifting() const {
    return TrueForOne(&AbstractWheel::IsDrifting);
}

float Axle::Average(const std::function<float(const AbstractWheel&)>& selector) const {
    // The divisor stays 2: a lone wheel with 0.8 gives 0.4.
    return ((left ? selector(*left) : 0) + (right ? selector(*right) : 0)) / 2;
}

float Axle::AverageRPMCoeff() const {
    return Average(&AbstractWheel::RpmCoeff);
}

float Axle::AverageRPM() const {
    // The sign is kept, unlike in RpmCoeff: wheels at 100 and -100 turns average 0.
    return Average([](const AbstractWheel& wheel) { return wheel.GetCollider() ? wheel.GetCollider()->Rpm() : 0; });
}

float Axle::AverageTorque() const {
    return Average(
        [](const AbstractWheel& wheel) { return wheel.GetCollider() ? wheel.GetCollider()->MotorTorque() : 0; });
}

}  // namespace Vrumble
