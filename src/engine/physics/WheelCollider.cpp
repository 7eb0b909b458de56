/*
 * Keeps a wheel's settings and turns its state into what others read: turns a minute and a place
 * to draw it. Several setters also wake the body, since a sleeping one wouldn't answer to the
 * change.
 */
#include "engine/physics/WheelCollider.h"

#include <algorithm>
#include <numbers>

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DEFINE_TYPE(WheelCollider, BASES(BodyPart) FIELDS(radius, mass, travel, springRate, damping, sideForceHeight,
                                                  forwardFriction, sidewaysFriction, slideTime))

void WheelCollider::WakeBody() {
    if (body) body->Wake();
}

void WheelCollider::SetRadius(float value) {
    radius = std::max(value, 0.01f);
    WakeBody();
}
void WheelCollider::SetMass(float value) {
    mass = std::max(value, 0.01f);
}
void WheelCollider::SetTravel(float value) {
    travel = std::max(value, 0.f);
    WakeBody();
}

void WheelCollider::SetMotorTorque(float value) {
    motorTorque = value;
    if (value != 0) WakeBody();
}
void WheelCollider::SetBrakeTorque(float value) {
    value = std::max(value, 0.f);
    // Only a weaker brake can let a resting body roll, so 500 to 200 wakes it and 200 to 500
    // doesn't. The old value has to be compared before it is overwritten.
    if (value < brakeTorque) WakeBody();
    brakeTorque = value;
}

void WheelCollider::SetForwardFriction(const FrictionCurve& value) {
    if (forwardFriction == value) return;
    forwardFriction = value;
    WakeBody();
}
void WheelCollider::SetSidewaysFriction(const FrictionCurve& value) {
    if (sidewaysFriction == value) return;
    sidewaysFriction = value;
    WakeBody();
}

float WheelCollider::Rpm() const {
    // One turn is 2π radians, so a spin of 2π a second gives 60.
    return spin * 30 / std::numbers::pi_v<float>;
}

WheelCollider::Pose WheelCollider::WorldPose() const {
    const Transform& transform = GetTransform();
    // The right factor acts first: the wheel rolls about its axle, then the axle is steered.
    const Quaternion turn = Quaternion::AngleAxis(steerAngle, Vector3::Up()) *
                            Quaternion::AngleAxis(turned * 180 / std::numbers::pi_v<float>, Vector3::Right());
    return {transform.Position() - transform.Up() * springOut, transform.Rotation() * turn};
}

void WheelCollider::OnDisable() {
    BodyPart::OnDisable();
    spin = 0;
    hit.reset();
}

}  // namespace Engine
