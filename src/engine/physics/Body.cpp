/*
 * Keeps the settings of a physics body and hands its pushes to a Bullet body that PhysicsWorld
 * builds and removes. Setters store a value and report the change; Rigid() has the world build
 * whatever is outstanding before anyone uses the solver's body. Velocities are read from the
 * solver while `solid` is set and from the fields here otherwise. Pushes end in AddForce() or
 * AddTorque(), which get their target from Pushed().
 */
#include "engine/physics/Body.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/physics/solver/Convert.h"
#include "engine/physics/solver/PhysicsWorld.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Engine {
namespace {

// Bullet takes a mass of 0 for a body that never moves, so masses stay above it.
constexpr float LightestMass = 1e-4f;  // kg

}  // namespace

DEFINE_TYPE(FrozenAxes, FIELDS(moveX, moveY, moveZ, turnX, turnY, turnZ))

DEFINE_TYPE(Body, BASES(Component) FIELDS(mass, drag, angularDrag, friction, useGravity, isKinematic, frozen, detection,
                                          centerOfMass) CALLS(SetKinematic, SetUsesGravity, Wake))

Body::Body() = default;
Body::~Body() = default;

void Body::OnEnable() {
    mass = std::max(mass, LightestMass);  // designer data may hold anything
    Follow(GetTransform());
    Changed();
    // Colliders that were there first belonged to a body further up, or to none.
    for (BodyPart* part : Owner().GetAllInChildren<BodyPart>())
        if (part->IsActive()) part->FindBody();
}

// The closing loop relies on each FindBody() taking its part off `parts`. The list shrinks
// meanwhile, which is why it isn't iterated over.
void Body::OnDisable() {
    StopFollowing();
    if (solid) PhysicsWorld::Get().Remove(solid);
    velocity = angularVelocity = {};
    while (!parts.empty()) parts.back()->FindBody();
}

void Body::OnMoved() {
    // Without this test, the solver's results would come back as moves made by the game.
    if (!isWriting) PhysicsWorld::Get().NoteMoved(*this);
}

void Body::Changed() {
    // An inactive body just keeps the new value; OnEnable() reports again.
    if (IsActive()) PhysicsWorld::Get().Unsettle(*this);
}

btRigidBody* Body::Rigid() const {
    if (!IsActive()) return nullptr;
    // The cast lets reading methods such as Velocity() bring the solver up to date. Build() has to
    // leave `solid` set, as the next line uses it.
    if (!solid || isUnsettled) PhysicsWorld::Get().Build(const_cast<Body&>(*this));
    return static_cast<btRigidBody*>(solid->object.get());
}

btRigidBody* Body::Pushed() {
    btRigidBody* rigid = isKinematic ? nullptr : Rigid();
    // A body that is awake stays so only if the push moves it: an idling engine pushes all the time.
    if (rigid && solid->isResting) PhysicsWorld::Get().Space().Wake(*solid);
    return rigid;
}

void Body::SetMass(float kilograms) {
    if (mass == kilograms) return;
    // Setting 0 stores LightestMass.
    mass = std::max(kilograms, LightestMass);
    Changed();
}
void Body::SetDrag(float value) {
    if (drag == value) return;
    drag = value;
    Changed();
}
void Body::SetAngularDrag(float value) {
    if (angularDrag == value) return;
    angularDrag = value;
    Changed();
}
void Body::SetFriction(float value) {
    if (friction == value) return;
    friction = value;
    Changed();
}
void Body::SetUsesGravity(bool value) {
    if (useGravity == value) return;
    useGravity = value;
    Changed();
}
void Body::SetKinematic(bool value) {
    if (isKinematic == value) return;
    isKinematic = value;
    Changed();
}
void Body::SetFrozen(FrozenAxes value) {
    if (frozen == value) return;
    frozen = value;
    Changed();
}
void Body::SetDetection(Detection value) {
    if (detection == value) return;
    detection = value;
    Changed();
}

Vector3 Body::CenterOfMass() const {
    if (centerOfMass) return *centerOfMass;
    // Called first so that outstanding changes are built before `center` is read.
    if (!Rigid()) return {};
    const Vector3 scale = GetTransform().WorldScale();
    // `center` includes the object's scale, so 2 at a scale of 2 is 1 in its own space. An axis
    // scaled to 0 gives 0.
    const auto divide = [](float whole, float part) { return part == 0 ? 0 : whole / part; };
    return {divide(center.x, scale.x), divide(center.y, scale.y), divide(center.z, scale.z)};
}
void Body::SetCenterOfMass(Vector3 value) {
    centerOfMass = value;
    Changed();
}
void Body::ResetCenterOfMass() {
    centerOfMass.reset();
    Changed();
}
Vector3 Body::WorldCenterOfMass() const {
    return GetTransform().ToWorld(CenterOfMass());
}

Vector3 Body::Velocity() const {
    return solid ? FromSolver(Rigid()->getLinearVelocity()) : velocity;
}
void Body::SetVelocity(Vector3 value) {
    // A resting body that is told to stand still may sleep on; Pushed() would wake it.
    if (IsResting() && value.SquaredLength() == 0) return;
    // Without a solver's body the value is kept here. With one, a kinematic body drops it, since
    // Pushed() gives null.
    if (!solid) {
        velocity = value;
    } else if (btRigidBody* rigid = Pushed()) {
        rigid->setLinearVelocity(ToSolver(value));
    }
}
Vector3 Body::AngularVelocity() const {
    return solid ? FromSolver(Rigid()->getAngularVelocity()) : angularVelocity;
}
void Body::SetAngularVelocity(Vector3 value) {
    if (IsResting() && value.SquaredLength() == 0) return;
    if (!solid) {
        angularVelocity = value;
    } else if (btRigidBody* rigid = Pushed()) {
        rigid->setAngularVelocity(ToSolver(value));
    }
}
Vector3 Body::VelocityAt(Vector3 worldPoint) const {
    // Turning adds speed with the distance from the centre: at 2 radians a second about up, a
    // point 1 m to the right gains 2 m/s backwards.
    return Velocity() + Cross(AngularVelocity(), worldPoint - WorldCenterOfMass());
}

void Body::AddForce(Vector3 force, ForceMode mode) {
    if (force.SquaredLength() == 0) return;
    btRigidBody* rigid = Pushed();
    if (!rigid) return;
    switch (mode) {
        case ForceMode::Force:
            return rigid->applyCentralForce(ToSolver(force));
        case ForceMode::Impulse:
            return rigid->applyCentralImpulse(ToSolver(force));
        case ForceMode::VelocityChange:
            // Bullet divides by the mass again, so the change is alike for heavy and light: 3 m/s
            // for 2 kg is an impulse of 6.
            return rigid->applyCentralImpulse(ToSolver(force * mass));
        case ForceMode::Acceleration:
            return rigid->applyCentralForce(ToSolver(force * mass));
    }
}

void Body::AddForceAt(Vector3 force, Vector3 worldPoint, ForceMode mode) {
    AddForce(force, mode);
    const bool isByMass = mode == ForceMode::VelocityChange || mode == ForceMode::Acceleration;
    // Off the centre, a push also turns the body. The modes that ignore mass are converted here
    // with the same factor as in AddForce(), so that AddTorque() gets a plain force or impulse and
    // doesn't multiply by the inertia.
    const Vector3 torque = Cross(worldPoint - WorldCenterOfMass(), force) * (isByMass ? mass : 1);
    const bool isAtOnce = mode == ForceMode::Impulse || mode == ForceMode::VelocityChange;
    AddTorque(torque, isAtOnce ? ForceMode::Impulse : ForceMode::Force);
}

void Body::AddTorque(Vector3 torque, ForceMode mode) {
    if (torque.SquaredLength() == 0) return;
    btRigidBody* rigid = Pushed();
    if (!rigid) return;
    // A turning body's mass is its inertia.
    const auto byInertia = [&] { return rigid->getInvInertiaTensorWorld().inverse() * ToSolver(torque); };
    switch (mode) {
        case ForceMode::Force:
            return rigid->applyTorque(ToSolver(torque));
        case ForceMode::Impulse:
            return rigid->applyTorqueImpulse(ToSolver(torque));
        case ForceMode::VelocityChange:
            // Bullet applies the inverse inertia to this, which leaves the given vector as the
            // change of spin.
            return rigid->applyTorqueImpulse(byInertia());
        case ForceMode::Acceleration:
            return rigid->applyTorque(byInertia());
    }
}

void Body::AddOwnForce(Vector3 force, ForceMode mode) {
    AddForce(GetTransform().DirectionToWorld(force), mode);
}
void Body::AddOwnTorque(Vector3 torque, ForceMode mode) {
    AddTorque(GetTransform().DirectionToWorld(torque), mode);
}

void Body::AddExplosion(float strength, Vector3 from, float radius, float upwards, ForceMode mode) {
    if (!Rigid()) return;
    const Vector3 middle = WorldCenterOfMass();
    // The push hits the nearest side, which also makes the body spin.
    Vector3 side = middle;
    for (const BodyPart* part : parts)
        if (const auto* collider = dynamic_cast<const Collider*>(part); collider && !collider->IsTrigger()) {
            const Vector3 nearest = collider->GetBounds().Nearest(from);
            // The search starts at the centre of mass, so a body without solid colliders is pushed
            // there and gets no spin.
            if (SquaredDistance(nearest, from) < SquaredDistance(side, from)) side = nearest;
        }
    // With a radius of 10, a side 4 away gets 0.6 of the strength.
    const float share = radius > 0 ? 1 - Distance(side, from) / radius : 1;
    if (share <= 0) return;
    // `upwards` lowers the source for the direction alone; the share above is measured from the
    // true place.
    const Vector3 way = (middle - (from - Vector3(0, upwards, 0))).Normalized();
    // A blast right at the centre has no direction, so it pushes up.
    AddForceAt((way == Vector3() ? Vector3::Up() : way) * (strength * share), side, mode);
}

void Body::TurnTo(Quaternion rotation) {
    // Written to the transform and not to the solver, so it works on an inactive body too.
    GetTransform().SetRotation(rotation);
}

bool Body::IsResting() const {
    // Reads `solid` directly, so that asking doesn't build anything.
    return solid && solid->isResting;
}

void Body::Wake() {
    if (btRigidBody* rigid = Rigid()) {
        PhysicsWorld::Get().Space().Wake(*solid);
        // Bullet adds up the time a body has been slow; from 0, it gets the full wait before it
        // may sleep again. Pushed() leaves that clock alone.
        rigid->setDeactivationTime(0);
    }
}

}  // namespace Engine
