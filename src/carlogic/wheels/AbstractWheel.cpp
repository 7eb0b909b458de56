/*
 * Works a wheel through the collider on its object and a separate visible part. The collider is
 * looked up when first needed and supplies grip, turns and pose; NormalUpdate copies its rotation
 * to the visible part. ChangeFriction keeps the original stiffness for ResetFriction. Crash ends
 * all this: the collider goes off, the visible part flies away and the object is destroyed later.
 */
#include "carlogic/wheels/AbstractWheel.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "core/physics/PhysicsExtensions.h"
#include "engine/graphics/Shape.h"
#include "engine/physics/Body.h"
#include "engine/physics/FrictionCurve.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "vehicles/view/LoosePart.h"

namespace Vrumble {

DEFINE_TYPE(AbstractWheel, BASES(Component) FIELDS(representarion) CALLS(Crash))

WheelCollider* AbstractWheel::GetCollider() const {
    // A found collider is kept; a wheel without one searches again on each call.
    if (!collider) collider = Get<WheelCollider>();
    return collider;
}

SceneObject* AbstractWheel::RepresentationObj() const {
    return representarion ? &representarion->Owner() : nullptr;
}

float AbstractWheel::Circumference() const {
    // A radius of 0.35 m gives about 2.2 m, and with that ComputeMaxRPM makes about 600 turns a
    // minute of 22 m/s.
    return GetCollider() ? GetCollider()->Radius() * 2 * std::numbers::pi_v<float> : 0;
}

float AbstractWheel::RpmCoeff() const {
    // The direction doesn't matter: 2000 and -2000 turns both give 0.5. Above MaxRPM the result
    // exceeds 1.
    return !crashed && GetCollider() ? std::abs(GetCollider()->Rpm()) / MaxRPM : 0;
}

bool AbstractWheel::IsGrounded() const {
    return GetCollider() && GetCollider()->IsGrounded();
}

void AbstractWheel::InitBaseStiffness() {
    if (const WheelCollider* wheel = GetCollider())
        baseStiffness = Stiffness{wheel->ForwardFriction().stiffness, wheel->SidewaysFriction().stiffness};
}

void AbstractWheel::ChangeFriction(float forwardValue, float sidewaysValue) {
    // Saved just once, or a second change would take the first one's values for the original.
    if (!baseStiffness) InitBaseStiffness();
    SetStiffness({forwardValue, sidewaysValue});
}

void AbstractWheel::ResetFriction() {
    if (baseStiffness) SetStiffness(*baseStiffness);
}

void AbstractWheel::SetStiffness(Stiffness value) const {
    WheelCollider* wheel = GetCollider();
    if (!wheel) return;
    // The whole curves are read and written back, so that just their stiffness changes.
    FrictionCurve forward = wheel->ForwardFriction(), sideways = wheel->SidewaysFriction();
    forward.stiffness = value.forward;
    sideways.stiffness = value.sideways;
    wheel->SetForwardFriction(forward);
    wheel->SetSidewaysFriction(sideways);
}

void AbstractWheel::NormalUpdate() {
    if (!GetCollider() || !PhysicsExtensions::IsInCameraViewport(GetTransform().Position(), 0)) return;
    if (representarion) representarion->SetRotation(GetCollider()->WorldPose().rotation);
    TrySkidEmit();
}

void AbstractWheel::Crash() {
    constexpr float Lifetime = 5;  // seconds
    // Marks the wheel before anything else, so a repeated call can't throw it off twice.
    if (std::exchange(crashed, true)) return;
    WheelCollider* wheel = GetCollider();
    if (wheel) wheel->SetEnabled(false);
    if (Shape* visible = representarion ? representarion->Get<Shape>() : nullptr) {
        // The part starts with the car's velocity, or at rest if no body is found above the wheel.
        const Body* car = GetInParents<Body>();
        Own(LoosePart::ThrowOff(*visible, car ? car->Velocity() : Vector3()));
        // Has to follow ThrowOff and relies on the part having a body by then.
        if (wheel) visible->Get<Body>()->SetMass(wheel->Mass());
    }
    // The hook runs while the wheel's object still exists.
    OnCrash();
    DestroyAfter(&Owner(), Lifetime);
}

}  // namespace Vrumble
