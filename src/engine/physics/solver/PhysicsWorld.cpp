/*
 * Keeps the solver's objects in line with the scene and runs the physics step. Changes are only
 * noted at first: NoteMoved() and Unsettle() put a body or collider on a list, and Settle() later
 * works the lists off, with Follow() for what has moved and Build() for what has to be made anew.
 * Step() settles, solves, writes the results back into the transforms, settles again and tells the
 * contacts last. The written local place of a body is what lets Follow() tell a move by others
 * from the solver's own.
 */
#include "engine/physics/solver/PhysicsWorld.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/FirstUse.h"
#include "engine/math/IsSame.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/WheelCollider.h"
#include "engine/physics/solver/BodyShape.h"
#include "engine/physics/solver/Convert.h"
#include "engine/physics/solver/Seams.h"
#include "engine/physics/solver/WheelSolver.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/StepMotion.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"

namespace Engine {
namespace {

/// m/s; a kinematic body that is moved faster than this jumps.
constexpr float FastestRide = 100;
/// The solver multiplies the two that meet; together they make 0.6.
constexpr float Friction = 0.775f;

btRigidBody& RigidOf(const PhysicsSolid& solid) {
    // Holds only for the solid of a body; lone colliders and triggers have a plain
    // btCollisionObject, and the cast doesn't check.
    return static_cast<btRigidBody&>(*solid.object);
}

LayerMask LayerOf(const Collider& collider) {
    return Layers({collider.Owner().Layer()});
}

void CopySettings(const Body& body, btRigidBody& rigid) {
    rigid.setCollisionFlags(body.IsKinematic() ? btCollisionObject::CF_KINEMATIC_OBJECT : 0);
    rigid.setFlags(BT_ENABLE_GYROSCOPIC_FORCE_IMPLICIT_BODY | (body.UsesGravity() ? 0 : BT_DISABLE_WORLD_GRAVITY));
    rigid.setFriction(Friction * body.Friction());
    // A drag d leaves e^(-d·t) of the speed after t seconds, whatever the step.
    rigid.setDamping(1 - std::exp(-body.Drag()), 1 - std::exp(-body.AngularDrag()));
    rigid.setSleepingThresholds(SolverSpace::StillSpeed, SolverSpace::StillTurning);
    const FrozenAxes frozen = body.Frozen();
    // A frozen axis gets the factor 0, so freezing only moveY gives (1, 0, 1).
    rigid.setLinearFactor(btVector3(!frozen.moveX, !frozen.moveY, !frozen.moveZ));
    rigid.setAngularFactor(btVector3(!frozen.turnX, !frozen.turnY, !frozen.turnZ));
    if (body.GetDetection() == Detection::Continuous) {
        btVector3 middle;
        float radius = 0;
        // The sizes come from the current collision shape, which therefore has to be set before.
        // With a bounding radius of 1 m the solver sweeps a ball of 0.25 m once a step covers more
        // than 0.5 m; a threshold of 0 below turns this off.
        rigid.getCollisionShape()->getBoundingSphere(middle, radius);
        rigid.setCcdMotionThreshold(radius / 2);
        rigid.setCcdSweptSphereRadius(radius / 4);
    } else {
        rigid.setCcdMotionThreshold(0);
    }
}

}  // namespace

PhysicsWorld& PhysicsWorld::Get() {
    static FirstUse<PhysicsWorld> world;
    return world;
}

PhysicsWorld::PhysicsWorld() {
    SetGravity(gravity);
    Frame::At(Phase::Simulation).Subscribe([this] { Step(); }).KeepForever();
    // A parent that has moved since the step has taken its free bodies along: they go back before anybody looks.
    Frame::At(Phase::LateFrame).Subscribe([this] { Settle(); }).KeepForever();
}

void PhysicsWorld::SetGravity(Vector3 value) {
    gravity = value;
    space.SetGravity(value);
}

void PhysicsWorld::SetLayers(const LayerMatrix& value) {
    space.SetLayers(value);
    // Every pair has to be judged anew.
    const btCollisionObjectArray objects = space.Solver().getCollisionObjectArray();
    // This walks a copy of the solver's list, because Unsettle() takes objects out of the solver
    // on the way.
    for (int i = 0; i < objects.size(); ++i) {
        const PhysicsSolid& solid = *static_cast<PhysicsSolid*>(objects[i]->getUserPointer());
        if (solid.IsBody()) {
            Unsettle(*solid.body);
        } else {
            Unsettle(*solid.colliders[0]);
        }
    }
}

void PhysicsWorld::Unsettle(Body& body) {
    // The flag keeps a body on the list once, however often it changes before the next Settle().
    if (body.isUnsettled) return;
    body.isUnsettled = true;
    unsettledBodies.emplace_back(&body);
    // The body's colliders may be gone before the solver looks again.
    if (body.solid) space.Leave(*body.solid);
}

void PhysicsWorld::Unsettle(Collider& collider) {
    if (collider.isUnsettled) return;
    collider.isUnsettled = true;
    unsettledColliders.emplace_back(&collider);
    if (collider.solid) space.Leave(*collider.solid);
}

void PhysicsWorld::NoteMoved(Body& body) {
    // While StepMotion itself moves the objects, the change is no move for the solver and isn't
    // listed.
    if (StepMotion::IsMoving()) return StepMotion::KeepHearing(body.GetTransform());
    if (body.hasMoved) return;
    body.hasMoved = true;
    body.isMovedByHook = StepMotion::AreHooksRunning();
    movedBodies.emplace_back(&body);
}

void PhysicsWorld::NoteMoved(Collider& collider) {
    if (StepMotion::IsMoving()) return StepMotion::KeepHearing(collider.GetTransform());
    if (collider.hasMoved) return;
    collider.hasMoved = true;
    movedColliders.emplace_back(&collider);
}

void PhysicsWorld::Settle() {
    if (movedBodies.empty() && movedColliders.empty() && unsettledColliders.empty() && unsettledBodies.empty())
        return space.WakeDisturbed();
    const StepMotion::Pause realPlaces;
    // Putting a body back in its place moves what hangs on it: a list may grow while it is walked.
    const auto takeUp = [](auto& noted, auto flag, auto&& act) {
        // The index survives when the list grows and its memory moves; what is added on the way is
        // still reached.
        for (std::size_t i = 0; i < noted.size(); ++i) {
            auto* each = noted[i].Get();
            // The flag falls before the call, so that the call can note the same object again. It
            // falls for inactive ones too, which are then left out.
            if (each && std::exchange(each->*flag, false) && each->IsActive()) act(*each);
        }
        noted.clear();
    };
    // The order matters: following may find a changed scale or place and ask for a rebuild, so
    // both lists of moves come before the lists of builds.
    takeUp(movedBodies, &Body::hasMoved, [this](Body& body) { Follow(body); });
    takeUp(movedColliders, &Collider::hasMoved, [this](Collider& collider) { Follow(collider); });
    takeUp(unsettledColliders, &Collider::isUnsettled, [this](Collider& collider) { Build(collider); });
    takeUp(unsettledBodies, &Body::isUnsettled, [this](Body& body) { Build(body); });
    space.WakeDisturbed();
}

void PhysicsWorld::Build(Body& body) {
    body.isUnsettled = false;
    std::vector<Collider*> colliders;
    bool hasWheels = false;
    for (BodyPart* part : body.parts) {
        if (auto* collider = dynamic_cast<Collider*>(part)) {
            // Triggers are no part of the body's shape; each gets a solid of its own in
            // Build(Collider&). A part that isn't a collider is taken for a wheel.
            if (!collider->isTrigger) colliders.push_back(collider);
        } else {
            hasWheels = true;
        }
    }
    const BodyShape shape(body, colliders);

    const Transform& transform = body.GetTransform();
    const bool isNew = !body.solid;
    btTransform place;
    if (isNew) {
        // The solver places a body by its centre of mass, not by its object's origin, so the
        // centre is added here and taken off again in WriteTransform().
        place = PlaceForSolver<btTransform>(transform.Position() + transform.Rotation() * shape.center,
                                            transform.Rotation());
        body.solid = new PhysicsSolid();
        body.solid->serial = NextSerial();
        body.solid->body = &body;
        body.solid->object =
            std::make_shared<btRigidBody>(btRigidBody::btRigidBodyConstructionInfo(0, nullptr, shape.shape.get()));
        body.solid->object->setUserPointer(body.solid);
        body.writtenPosition = transform.LocalPosition();
        body.writtenRotation = body.solid->turnedFrom = transform.LocalRotation();
    } else {
        // A rebuilt body stays where the solver has it, and only its centre moves. If that goes
        // from (0, 0, 0) to (0, 1, 0), the origin shifts by 1 along the body's own up axis and the
        // colliders stay in place.
        place = body.solid->object->getWorldTransform();
        place.setOrigin(place * ToSolver(shape.center - body.center));
    }

    PhysicsSolid& solid = *body.solid;
    btRigidBody& rigid = RigidOf(solid);
    solid.colliders = colliders;
    solid.shapes.clear();
    solid.shapes.push_back(shape.shape);
    solid.layers = solid.met = 0;
    for (const Collider* collider : colliders) {
        // The compound doesn't own its children, and a collider may replace its shape later, so
        // the solid holds on to each of them.
        solid.shapes.push_back(collider->shape);
        solid.layers |= LayerOf(*collider);
        solid.met |= space.Layers().MetBySolids(collider->Owner().Layer());
    }
    solid.inertia = shape.inertia;
    solid.isResting = false;
    solid.hasWheels = hasWheels;
    body.center = shape.center;
    body.builtScale = transform.WorldScale();

    rigid.setCollisionShape(shape.shape.get());
    CopySettings(body, rigid);
    rigid.setWorldTransform(place);
    // With both places equal, a kinematic body doesn't take the rebuild for a movement with a
    // speed.
    rigid.setInterpolationWorldTransform(place);
    // Only a new body takes the stored velocities; a rebuilt one keeps those that it has in the
    // solver.
    if (isNew) {
        rigid.setLinearVelocity(ToSolver(body.velocity));
        rigid.setAngularVelocity(ToSolver(body.angularVelocity));
    }
    space.Enter(solid);

    // Taking the body out first keeps it from being listed twice when it is rebuilt with wheels.
    std::erase(wheeled, &body);
    if (hasWheels) wheeled.push_back(&body);
}

void PhysicsWorld::Build(Collider& collider) {
    // A collider that belongs to a body and is no trigger is part of that body's solid, which
    // Build(Body&) makes.
    if (collider.body && !collider.isTrigger) return;
    const bool isNew = !collider.solid;
    if (isNew) {
        collider.solid = new PhysicsSolid();
        // The solid takes the collider's serial, so a remade one is still the same to
        // ContactNotices.
        collider.solid->serial = collider.serial;
        collider.solid->colliders = {&collider};
        collider.solid->object = std::make_shared<btCollisionObject>();
        collider.solid->object->setUserPointer(collider.solid);
        collider.solid->object->setFriction(Friction);
    }
    PhysicsSolid& solid = *collider.solid;
    // Of the lone colliders only triggers ask for a shape that may move; the others count as
    // ground.
    BodyShape::Refresh(collider, collider.isTrigger);
    solid.body = collider.body;
    solid.isTrigger = collider.isTrigger;
    solid.shapes = {collider.shape};
    solid.layers = LayerOf(collider);
    const int layer = collider.Owner().Layer();
    solid.met = collider.isTrigger ? space.Layers().NoticedByTriggers(layer) : space.Layers().MetBySolids(layer);

    btCollisionObject& object = *solid.object;
    object.setCollisionShape(collider.shape.get());
    object.setCollisionFlags(btCollisionObject::CF_STATIC_OBJECT |
                             (collider.isTrigger ? btCollisionObject::CF_NO_CONTACT_RESPONSE : 0));
    if (!collider.isTrigger) SmoothSeams(object);
    const Transform& transform = collider.GetTransform();
    object.setWorldTransform(
        PlaceForSolver<btTransform>(transform.ToWorld(collider.ShapeCenter()), transform.Rotation()));
    object.setInterpolationWorldTransform(object.getWorldTransform());
    space.Enter(solid);
}

void PhysicsWorld::Remove(PhysicsSolid*& solid) {
    space.Leave(*solid);
    if (solid->IsBody()) std::erase(wheeled, solid->body);
    // The solid outlives its leaving: ContactNotices still points at it, and Step() drops it only
    // after Collect() has ended its pairs. The caller's pointer is cleared, so the next Build()
    // makes a new one.
    solid->hasLeft = true;
    left.emplace_back(solid);
    solid = nullptr;
}

void PhysicsWorld::Follow(Body& body) {
    const Transform& transform = body.GetTransform();
    const Vector3 position = transform.Position();
    const Quaternion rotation = transform.Rotation();
    if (!body.solid) return;
    if (!(transform.WorldScale() == body.builtScale)) Unsettle(body);
    if (!body.isKinematic && IsSame(transform.LocalPosition(), body.writtenPosition) &&
        IsSame(transform.LocalRotation(), body.writtenRotation)) {
        // Only a parent has moved, and a free body doesn't care.
        WriteTransform(body);
        return;
    }
    // One that a physics hook turns is drawn turning. Anything else was put there.
    if (!body.isMovedByHook || !IsSame(transform.LocalPosition(), body.writtenPosition))
        body.solid->turnedFrom = transform.LocalRotation();
    body.writtenPosition = transform.LocalPosition();
    body.writtenRotation = transform.LocalRotation();

    btRigidBody& rigid = RigidOf(*body.solid);
    // The object's origin becomes the centre of mass: an unturned object at (0, 2, 0) with its
    // centre at (0, 0.5, 0) is placed at (0, 2.5, 0).
    const btTransform place = PlaceForSolver<btTransform>(position + rotation * body.center, rotation);
    // This refers to the solver's live value, so both comparisons have to be made before the new
    // place is written.
    const btTransform& before = rigid.getWorldTransform();
    // Writing a place back, or turning by nothing, changes the last digits at most and disturbs nobody.
    const bool isReal = place.getOrigin().distance2(before.getOrigin()) > 1e-8f ||
                        std::abs(place.getRotation().dot(before.getRotation())) < 1 - 1e-7f;
    // At a step of 0.02 s a kinematic body may go 2 m before it counts as having jumped. Then both
    // places are made equal below, which leaves no speed to hit with.
    const float way = place.getOrigin().distance(before.getOrigin());
    if (isReal) space.Wake(*body.solid);
    rigid.setCenterOfMassTransform(place);
    // A kinematic body hits with the speed at which it is moved, unless it only appears elsewhere.
    if (way > FastestRide * Time::PhysicsStep()) rigid.setInterpolationWorldTransform(place);
    space.UpdateBounds(*body.solid, isReal);
}

void PhysicsWorld::Follow(Collider& collider) {
    const Transform& transform = collider.GetTransform();
    const Vector3 position = transform.ToWorld(collider.ShapeCenter());
    if (!collider.solid) {
        // This collider has no solid yet and is no part of a body's shape, so there is nothing to
        // move until Build() has run.
        if (!collider.body || collider.isTrigger) return;
        Vector3 place;
        Quaternion turn;
        BodyShape::Locate(collider, *collider.body, place, turn);
        // If the whole body has moved, the collider's place on it is the same and nothing is to be
        // done. Only a shift against the body needs a rebuild.
        if (!IsSame(place, collider.placeOnBody) || !IsSame(turn, collider.turnOnBody)) Unsettle(*collider.body);
        return;
    }
    // A new scale needs a new shape, and Build() then sets the place as well.
    if (!(transform.WorldScale() == collider.shapeScale)) {
        Unsettle(collider);
        return;
    }
    btCollisionObject& object = *collider.solid->object;
    object.setWorldTransform(PlaceForSolver<btTransform>(position, transform.Rotation()));
    object.setInterpolationWorldTransform(object.getWorldTransform());
    space.UpdateBounds(*collider.solid, !collider.isTrigger);
}

[[gnu::flatten]] void PhysicsWorld::WriteTransform(Body& body) {
    const btTransform& place = RigidOf(*body.solid).getWorldTransform();
    const Quaternion rotation = TurnFromSolver(place.getRotation());
    Transform& transform = body.GetTransform();
    body.isWriting = true;
    // The centre is turned along before it is taken off, since it is stored along the body's axes.
    transform.SetPositionAndRotation(FromSolver(place.getOrigin()) - rotation * body.center, rotation);
    body.isWriting = false;
    // Only a place that was read is followed.
    transform.LocalToWorld();
    // The local place is read back rather than computed, because Follow() compares with what the
    // transform returns.
    body.writtenPosition = transform.LocalPosition();
    body.writtenRotation = body.solid->turnedFrom = transform.LocalRotation();
}

void PhysicsWorld::Step() {
    const float seconds = Time::PhysicsStep();
    btDiscreteDynamicsWorld& solver = space.Solver();
    // Whatever was changed since the last step has to reach the solver before it runs.
    Settle();
    StepMotion::BeginSolving();
    for (Body* body : wheeled) WheelSolver::Roll(*body, seconds);
    space.WakeWhatIsInTheWay(seconds);
    // With 0 substeps Bullet makes one step of exactly this length instead of dividing the time
    // itself.
    solver.stepSimulation(seconds, 0);
    space.CalmTriggers();

    std::vector<PhysicsSolid*> asleep;
    std::vector<std::pair<Body*, StepMotion::Place>> moved;
    const auto& free = solver.getNonStaticRigidBodies();
    for (int i = 0; i < free.size(); ++i) {
        PhysicsSolid& solid = *static_cast<PhysicsSolid*>(free[i]->getUserPointer());
        // Kinematic bodies are led by their transforms, so nothing is written back to them.
        if (solid.body->isKinematic) continue;
        // The old place has to be saved first, as WriteTransform() overwrites both values.
        moved.emplace_back(solid.body, StepMotion::Place{solid.body->writtenPosition, solid.turnedFrom});
        WriteTransform(*solid.body);
        // Queries until the next step look for it where it is now.
        space.UpdateBounds(solid, false);
        if (!free[i]->isActive()) asleep.push_back(&solid);
    }
    // Collect() reads solids that have left through its pairs, so they may go only afterwards.
    // Resting comes later still, when the walk through the solver's list is over too.
    contacts.Collect(*solver.getDispatcher());
    left.clear();
    for (PhysicsSolid* solid : asleep) space.Rest(*solid);
    // What hangs on the bodies has moved along.
    Settle();
    for (const auto& [body, from] : moved) StepMotion::Note(body->GetTransform(), from);
    // Receivers may do anything, so they are called when the lists are worked off and the
    // transforms are written. What they change is taken up by the next Settle().
    contacts.Tell();
}

}  // namespace Engine
