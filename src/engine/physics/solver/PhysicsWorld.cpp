#include "engine/physics/solver/PhysicsWorld.h"

#include <BulletCollision/CollisionDispatch/btCompoundCompoundCollisionAlgorithm.h>
#include <btBulletDynamicsCommon.h>

#include <algorithm>

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/WheelCollider.h"
#include "engine/physics/solver/BodyShape.h"
#include "engine/physics/solver/Convert.h"
#include "engine/physics/solver/Seams.h"
#include "engine/physics/solver/WheelSolver.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"

namespace Engine {
namespace {

/// Below these speeds a body counts as still.
constexpr float StillSpeed = 0.05f;    // m/s
constexpr float StillTurning = 0.05f;  // radians a second
/// A body rests after so many seconds of stillness; the shorter time is for those that were only disturbed.
constexpr float StillSeconds = 0.5f;
constexpr float DisturbedSeconds = 0.25f;
/// Things closer than this touch.
constexpr float TouchDistance = 0.03f;
/// How far above its ground the lowest collider of a body on wheels may be.
constexpr float WheelReach = 1;

/// m/s; a kinematic body that is moved faster than this jumps.
constexpr float FastestRide = 100;
/// Metres; nothing is farther out.
constexpr float WholeWorld = 1e6f;

/// The solver multiplies the two that meet; together they make 0.6.
constexpr float Friction = 0.775f;

Solid& SolidOf(const btCollisionObject& object) {
    return *static_cast<Solid*>(object.getUserPointer());
}
Solid& SolidOf(const btBroadphaseProxy& proxy) {
    return SolidOf(*static_cast<btCollisionObject*>(proxy.m_clientObject));
}

btRigidBody& RigidOf(const Solid& solid) {
    return static_cast<btRigidBody&>(*solid.object);
}

bool IsInWorld(const Solid& solid) {
    return solid.object->getBroadphaseHandle() != nullptr;
}

bool IsFree(const Solid& solid) {
    return solid.body && !solid.isTrigger && !solid.isResting && !solid.body->IsKinematic();
}

/// Which solids may have contacts at all. Everything else about a pair is left to its colliders.
class PairFilter : public btOverlapFilterCallback {
public:
    bool needBroadphaseCollision(btBroadphaseProxy* first, btBroadphaseProxy* second) const override {
        const Solid &a = SolidOf(*first), &b = SolidOf(*second);
        if (a.body && a.body == b.body) return false;
        if (a.isTrigger || b.isTrigger) {
            // What stands still on its own never enters anything.
            if (!a.body && !b.body) return false;
            if (!(a.isTrigger && a.met & b.layers) && !(b.isTrigger && b.met & a.layers)) return false;
        } else {
            if (!IsFree(a) && !IsFree(b)) return false;
            if (!(a.met & b.layers)) return false;
        }
        return a.colliders.size() != 1 || b.colliders.size() != 1 ||
               PhysicsWorld::Get().MayMeet(*a.colliders[0], *b.colliders[0]);
    }
};

/// The same for parts of bodies; a shape without a collider is a query or a whole body.
bool MayPartsMeet(const btCollisionShape* first, const btCollisionShape* second) {
    const auto* a = static_cast<const Collider*>(first->getUserPointer());
    const auto* b = static_cast<const Collider*>(second->getUserPointer());
    return !a || !b || PhysicsWorld::Get().MayMeet(*a, *b);
}

LayerMask LayerOf(const Collider& collider) {
    return LayerMask(1) << collider.Owner().Layer();
}

Bounds BoxOf(const btCollisionObject& object) {
    const btBroadphaseProxy& proxy = *object.getBroadphaseHandle();
    return Bounds::Between(FromSolver(proxy.m_aabbMin), FromSolver(proxy.m_aabbMax));
}

Bounds Grown(const Bounds& box, float by) {
    return {box.center, box.size + Vector3::One() * (2 * by)};
}

bool Overlap(const Bounds& a, const Bounds& b) {
    const Vector3 way = a.center - b.center, reach = (a.size + b.size) / 2;
    return std::abs(way.x) <= reach.x && std::abs(way.y) <= reach.y && std::abs(way.z) <= reach.z;
}

/// To the last bit: the engine's own comparison takes small turns for none.
bool IsSame(Vector3 a, Vector3 b) {
    return a.x == b.x && a.y == b.y && a.z == b.z;
}
bool IsSame(Quaternion a, Quaternion b) {
    return a.x == b.x && a.y == b.y && a.z == b.z && a.w == b.w;
}

}  // namespace

struct PhysicsWorld::SolverParts {
    SolverParts() {
        // Without this, hulls and meshes begin with one contact point, and a hit shows a part of its impulse.
        configuration.setConvexConvexMultipointIterations(3, 3);
        broadphase.getOverlappingPairCache()->setOverlapFilterCallback(&filter);
        world.setForceUpdateAllAabbs(false);
        gCompoundChildShapePairCallback = MayPartsMeet;
        gCompoundCompoundChildShapePairCallback = MayPartsMeet;
        gDeactivationTime = StillSeconds;
    }

    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    PairFilter filter;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world{&dispatcher, &broadphase, &solver, &configuration};
};

PhysicsWorld& PhysicsWorld::Get() {
    static auto& world = *new PhysicsWorld();
    return world;
}

PhysicsWorld::PhysicsWorld() : parts(new SolverParts()) {
    SetGravity(gravity);
    Frame::At(Phase::Simulation).Subscribe([this] { Step(); });
    // A parent that has moved since the step has taken its free bodies along: they go back before anybody looks.
    Frame::At(Phase::LateFrame).Subscribe([this] { Settle(); });
}

btDiscreteDynamicsWorld& PhysicsWorld::Solver() {
    return parts->world;
}

void PhysicsWorld::SetGravity(Vector3 value) {
    gravity = value;
    parts->world.setGravity(ToSolver(value));
    disturbed.push_back({{}, Vector3::One() * WholeWorld});
}

void PhysicsWorld::SetLayers(const LayerMatrix& value) {
    layers = value;
    // Every pair has to be judged anew.
    const btCollisionObjectArray objects = parts->world.getCollisionObjectArray();
    for (int i = 0; i < objects.size(); ++i) {
        const Solid& solid = SolidOf(*objects[i]);
        if (solid.body && !solid.isTrigger) {
            Unsettle(*solid.body);
        } else {
            Unsettle(*solid.colliders[0]);
        }
    }
}

bool PhysicsWorld::MayMeet(const Collider& a, const Collider& b) const {
    const LayerMask layerA = LayerOf(a), layerB = LayerOf(b);
    const int numberA = a.Owner().Layer(), numberB = b.Owner().Layer();
    const bool byLayers = a.isTrigger || b.isTrigger ? (a.isTrigger && layers.NoticedByTriggers(numberA) & layerB) ||
                                                           (b.isTrigger && layers.NoticedByTriggers(numberB) & layerA)
                                                     : (layers.MetBySolids(numberA) & layerB) != 0;
    return byLayers && (a.ignored.empty() || !a.Ignores(b));
}

void PhysicsWorld::Unsettle(Body& body) {
    if (body.isUnsettled) return;
    body.isUnsettled = true;
    unsettledBodies.emplace_back(&body);
    // Its colliders may be gone before the solver looks again.
    if (body.solid) Leave(*body.solid);
}

void PhysicsWorld::Unsettle(Collider& collider) {
    if (collider.isUnsettled) return;
    collider.isUnsettled = true;
    unsettledColliders.emplace_back(&collider);
    if (collider.solid) Leave(*collider.solid);
}

void PhysicsWorld::NoteMoved(Body& body) {
    if (body.hasMoved) return;
    body.hasMoved = true;
    movedBodies.emplace_back(&body);
}

void PhysicsWorld::NoteMoved(Collider& collider) {
    if (collider.hasMoved) return;
    collider.hasMoved = true;
    movedColliders.emplace_back(&collider);
}

void PhysicsWorld::Settle() {
    // Putting a body back in its place moves what hangs on it: these lists grow while they are walked.
    for (std::size_t i = 0; i < movedBodies.size(); ++i) {
        Body* body = movedBodies[i];
        if (!body) continue;
        body->hasMoved = false;
        if (body->IsActive()) Follow(*body);
    }
    movedBodies.clear();
    for (std::size_t i = 0; i < movedColliders.size(); ++i) {
        Collider* collider = movedColliders[i];
        if (!collider) continue;
        collider->hasMoved = false;
        if (collider->IsActive()) Follow(*collider);
    }
    movedColliders.clear();

    for (std::size_t i = 0; i < unsettledColliders.size(); ++i) {
        Collider* collider = unsettledColliders[i];
        if (!collider || !collider->isUnsettled) continue;
        collider->isUnsettled = false;
        if (collider->IsActive()) Build(*collider);
    }
    unsettledColliders.clear();
    for (std::size_t i = 0; i < unsettledBodies.size(); ++i) {
        Body* body = unsettledBodies[i];
        if (!body || !body->isUnsettled) continue;
        body->isUnsettled = false;
        if (body->IsActive()) Build(*body);
    }
    unsettledBodies.clear();

    if (disturbed.empty()) return;
    for (const Bounds& place : disturbed) WakeTouching(place);
    disturbed.clear();
}

void PhysicsWorld::Build(Body& body) {
    body.isUnsettled = false;
    std::vector<Collider*> colliders;
    bool hasWheels = false;
    for (BodyPart* part : body.parts) {
        if (auto* collider = dynamic_cast<Collider*>(part)) {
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
        place = PlaceForSolver<btTransform>(transform.Position() + transform.Rotation() * shape.center,
                                            transform.Rotation());
        body.solid = new Solid();
        body.solid->serial = NextSerial();
        body.solid->body = &body;
        body.solid->object =
            std::make_shared<btRigidBody>(btRigidBody::btRigidBodyConstructionInfo(0, nullptr, shape.shape.get()));
        body.solid->object->setUserPointer(body.solid);
        body.solid->object->setFriction(Friction);
        body.writtenPosition = transform.LocalPosition();
        body.writtenRotation = transform.LocalRotation();
    } else {
        place = body.solid->object->getWorldTransform();
        place.setOrigin(place * ToSolver(shape.center - body.center));
    }

    Solid& solid = *body.solid;
    btRigidBody& rigid = RigidOf(solid);
    solid.colliders = colliders;
    solid.shapes.clear();
    solid.shapes.push_back(shape.shape);
    solid.layers = solid.met = 0;
    for (const Collider* collider : colliders) {
        solid.shapes.push_back(collider->shape);
        solid.layers |= LayerOf(*collider);
        solid.met |= layers.MetBySolids(collider->Owner().Layer());
    }
    solid.inertia = shape.inertia;
    solid.isResting = false;
    body.center = shape.center;
    body.builtScale = transform.WorldScale();

    rigid.setCollisionShape(shape.shape.get());
    rigid.setCollisionFlags(body.isKinematic ? btCollisionObject::CF_KINEMATIC_OBJECT : 0);
    rigid.setFlags(BT_ENABLE_GYROSCOPIC_FORCE_IMPLICIT_BODY | (body.useGravity ? 0 : BT_DISABLE_WORLD_GRAVITY));
    // A drag d leaves e^(-d·t) of the speed after t seconds, whatever the step.
    rigid.setDamping(1 - std::exp(-body.drag), 1 - std::exp(-body.angularDrag));
    rigid.setSleepingThresholds(StillSpeed, StillTurning);
    const FrozenAxes& frozen = body.frozen;
    rigid.setLinearFactor(btVector3(!frozen.moveX, !frozen.moveY, !frozen.moveZ));
    rigid.setAngularFactor(btVector3(!frozen.turnX, !frozen.turnY, !frozen.turnZ));
    if (body.detection == Detection::Continuous) {
        btVector3 middle;
        float radius = 0;
        shape.shape->getBoundingSphere(middle, radius);
        rigid.setCcdMotionThreshold(radius / 2);
        rigid.setCcdSweptSphereRadius(radius / 4);
    } else {
        rigid.setCcdMotionThreshold(0);
    }
    rigid.setWorldTransform(place);
    rigid.setInterpolationWorldTransform(place);
    if (isNew) {
        rigid.setLinearVelocity(ToSolver(body.velocity));
        rigid.setAngularVelocity(ToSolver(body.angularVelocity));
    }
    Enter(solid);

    std::erase(wheeled, &body);
    if (hasWheels) wheeled.push_back(&body);
}

void PhysicsWorld::Build(Collider& collider) {
    if (collider.body && !collider.isTrigger) return;
    const bool isNew = !collider.solid;
    if (isNew) {
        collider.solid = new Solid();
        collider.solid->serial = collider.serial;
        collider.solid->colliders = {&collider};
        collider.solid->object = std::make_shared<btCollisionObject>();
        collider.solid->object->setUserPointer(collider.solid);
        collider.solid->object->setFriction(Friction);
    }
    Solid& solid = *collider.solid;
    BodyShape::Refresh(collider, collider.isTrigger);
    solid.body = collider.body;
    solid.isTrigger = collider.isTrigger;
    solid.shapes = {collider.shape};
    solid.layers = LayerOf(collider);
    const int layer = collider.Owner().Layer();
    solid.met = collider.isTrigger ? layers.NoticedByTriggers(layer) : layers.MetBySolids(layer);

    btCollisionObject& object = *solid.object;
    object.setCollisionShape(collider.shape.get());
    object.setCollisionFlags(btCollisionObject::CF_STATIC_OBJECT |
                             (collider.isTrigger ? btCollisionObject::CF_NO_CONTACT_RESPONSE : 0));
    if (!collider.isTrigger) SmoothSeams(object);
    const Transform& transform = collider.GetTransform();
    object.setWorldTransform(
        PlaceForSolver<btTransform>(transform.ToWorld(collider.ShapeCenter()), transform.Rotation()));
    object.setInterpolationWorldTransform(object.getWorldTransform());
    Enter(solid);
}

void PhysicsWorld::Enter(Solid& solid) {
    btCollisionObject& object = *solid.object;
    const int group = static_cast<int>(solid.layers), mask = static_cast<int>(solid.met);
    if (solid.body && !solid.isTrigger) {
        btRigidBody& rigid = RigidOf(solid);
        if (!solid.body->isKinematic && !solid.isResting) {
            rigid.setMassProps(std::max(solid.body->mass, 1e-4f), ToSolver(solid.inertia));
            rigid.updateInertiaTensor();
            if (!solid.body->useGravity) rigid.setGravity(btVector3(0, 0, 0));
        }
        parts->world.addRigidBody(&rigid, group, mask);
        if (!solid.isResting) {
            rigid.forceActivationState(ACTIVE_TAG);
            rigid.setDeactivationTime(StillSeconds - DisturbedSeconds);
        }
        return;
    }
    parts->world.addCollisionObject(&object, group, mask);
    // An active object that stands still would be compared with all that rests in it, for ever.
    object.forceActivationState(ISLAND_SLEEPING);
    if (solid.isTrigger) Excite(solid);
}

void PhysicsWorld::Leave(Solid& solid) {
    if (!IsInWorld(solid)) return;
    if (!solid.isTrigger) disturbed.push_back(BoxOf(*solid.object));
    parts->world.removeCollisionObject(solid.object.get());
}

void PhysicsWorld::Remove(Solid*& solid) {
    Leave(*solid);
    if (solid->body && !solid->isTrigger) std::erase(wheeled, solid->body);
    solid->hasLeft = true;
    left.emplace_back(solid);
    solid = nullptr;
}

void PhysicsWorld::Excite(Solid& trigger) {
    if (trigger.restless == 0) restless.push_back(&trigger);
    trigger.restless = 2;
    trigger.object->forceActivationState(ACTIVE_TAG);
}

void PhysicsWorld::CalmTriggers() {
    std::erase_if(restless, [](Solid* trigger) {
        if (!trigger->hasLeft && --trigger->restless > 0) return false;
        trigger->restless = 0;
        trigger->object->forceActivationState(ISLAND_SLEEPING);
        return true;
    });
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
    body.writtenPosition = transform.LocalPosition();
    body.writtenRotation = transform.LocalRotation();

    btRigidBody& rigid = RigidOf(*body.solid);
    const btTransform place = PlaceForSolver<btTransform>(position + rotation * body.center, rotation);
    const btTransform& before = rigid.getWorldTransform();
    // Writing a place back, or turning by nothing, changes the last digits at most and disturbs nobody.
    const bool isReal = place.getOrigin().distance2(before.getOrigin()) > 1e-8f ||
                        std::abs(place.getRotation().dot(before.getRotation())) < 1 - 1e-7f;
    if (isReal && IsInWorld(*body.solid)) {
        disturbed.push_back(BoxOf(rigid));
        Wake(*body.solid);
    }
    const float way = place.getOrigin().distance(before.getOrigin());
    rigid.setCenterOfMassTransform(place);
    // A kinematic body hits with the speed at which it is moved, unless it only appears elsewhere.
    if (way > FastestRide * Time::PhysicsStep()) rigid.setInterpolationWorldTransform(place);
    if (IsInWorld(*body.solid)) parts->world.updateSingleAabb(&rigid);
}

void PhysicsWorld::Follow(Collider& collider) {
    const Transform& transform = collider.GetTransform();
    const Vector3 position = transform.ToWorld(collider.ShapeCenter());
    if (!collider.solid) {
        if (!collider.body || collider.isTrigger) return;
        Vector3 place;
        Quaternion turn;
        BodyShape::Locate(collider, *collider.body, place, turn);
        if (!IsSame(place, collider.placeOnBody) || !IsSame(turn, collider.turnOnBody)) Unsettle(*collider.body);
        return;
    }
    if (!(transform.WorldScale() == collider.shapeScale)) {
        Unsettle(collider);
        return;
    }
    if (!IsInWorld(*collider.solid)) return;
    btCollisionObject& object = *collider.solid->object;
    if (!collider.isTrigger) disturbed.push_back(BoxOf(object));
    object.setWorldTransform(PlaceForSolver<btTransform>(position, transform.Rotation()));
    object.setInterpolationWorldTransform(object.getWorldTransform());
    parts->world.updateSingleAabb(&object);
    if (collider.isTrigger) {
        Excite(*collider.solid);
    } else {
        disturbed.push_back(BoxOf(object));
    }
}

void PhysicsWorld::WriteTransform(Body& body) {
    const btTransform& place = RigidOf(*body.solid).getWorldTransform();
    const Quaternion rotation = TurnFromSolver(place.getRotation());
    Transform& transform = body.GetTransform();
    body.isWriting = true;
    transform.SetPositionAndRotation(FromSolver(place.getOrigin()) - rotation * body.center, rotation);
    body.isWriting = false;
    // Only a place that was read is followed.
    transform.LocalToWorld();
    body.writtenPosition = transform.LocalPosition();
    body.writtenRotation = transform.LocalRotation();
}

void PhysicsWorld::Step() {
    const float seconds = Time::PhysicsStep();
    Settle();
    for (Body* body : wheeled) WheelSolver::Roll(*body, seconds);
    WakeWhatIsInTheWay(seconds);
    parts->world.stepSimulation(seconds, 0);
    CalmTriggers();

    std::vector<Solid*> asleep;
    const auto& free = parts->world.getNonStaticRigidBodies();
    for (int i = 0; i < free.size(); ++i) {
        Solid& solid = SolidOf(*free[i]);
        if (solid.body->isKinematic) continue;
        WriteTransform(*solid.body);
        // Queries until the next step look for it where it is now.
        parts->world.updateSingleAabb(free[i]);
        if (!free[i]->isActive()) asleep.push_back(&solid);
    }
    contacts.Collect(parts->dispatcher);
    left.clear();
    for (Solid* solid : asleep) Rest(*solid);
    Settle();
    contacts.Tell();
}

void PhysicsWorld::Rest(Solid& solid) {
    btRigidBody& rigid = RigidOf(solid);
    parts->world.removeRigidBody(&rigid);
    rigid.setMassProps(0, btVector3(0, 0, 0));
    rigid.setLinearVelocity(btVector3(0, 0, 0));
    rigid.setAngularVelocity(btVector3(0, 0, 0));
    rigid.clearForces();
    solid.isResting = true;
    Enter(solid);
}

void PhysicsWorld::Wake(Solid& solid) {
    if (!IsInWorld(solid)) return;
    if (solid.isResting) {
        parts->world.removeRigidBody(&RigidOf(solid));
        solid.isResting = false;
        Enter(solid);
    } else {
        solid.object->activate(true);
    }
}

void PhysicsWorld::FindResting(const Bounds& place, std::vector<Solid*>& found) {
    struct Finder : btBroadphaseAabbCallback {
        explicit Finder(std::vector<Solid*>& found) : found(found) {}
        bool process(const btBroadphaseProxy* proxy) override {
            Solid& solid = SolidOf(*proxy);
            if (solid.isResting) found.push_back(&solid);
            return true;
        }
        std::vector<Solid*>& found;
    } finder(found);
    parts->broadphase.aabbTest(ToSolver(place.Min()), ToSolver(place.Max()), finder);
}

void PhysicsWorld::WakeWhatIsInTheWay(float seconds) {
    std::vector<Solid*> found;
    const auto& free = parts->world.getNonStaticRigidBodies();
    for (int i = 0; i < free.size(); ++i) {
        const btRigidBody& rigid = *free[i];
        if (!rigid.isActive()) continue;
        const btVector3 speed = rigid.getLinearVelocity() + rigid.getTotalForce() * rigid.getInvMass() * seconds;
        if (!rigid.isKinematicObject() && speed.length2() < StillSpeed * StillSpeed &&
            rigid.getAngularVelocity().length2() < StillTurning * StillTurning)
            continue;
        btVector3 min, max;
        rigid.getAabb(min, max);
        const btVector3 way = speed * seconds;
        btVector3 sweptMin = min + way, sweptMax = max + way;
        sweptMin.setMin(min);
        sweptMax.setMax(max);
        FindResting(Grown(Bounds::Between(FromSolver(sweptMin), FromSolver(sweptMax)), TouchDistance), found);
    }
    WakeWithNeighbours(std::move(found));
}

void PhysicsWorld::WakeTouching(const Bounds& place) {
    std::vector<Solid*> found;
    FindResting(Grown(place, TouchDistance), found);
    for (const Body* body : wheeled) {
        if (!body->solid->isResting || !IsInWorld(*body->solid)) continue;
        Bounds box = BoxOf(*body->solid->object);
        box = box.Joined({box.center - Vector3(0, WheelReach, 0), box.size});
        if (Overlap(box, place)) found.push_back(body->solid);
    }
    WakeWithNeighbours(std::move(found));
}

/// A body at rest is as firm as the ground. Were one in a row left so, all would be when the first is hit.
void PhysicsWorld::WakeWithNeighbours(std::vector<Solid*> solids) {
    for (std::size_t i = 0; i < solids.size(); ++i) {
        Solid& solid = *solids[i];
        if (!solid.isResting) continue;
        Wake(solid);
        FindResting(Grown(BoxOf(*solid.object), TouchDistance), solids);
    }
}

}  // namespace Engine
