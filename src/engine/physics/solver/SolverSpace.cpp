#include "engine/physics/solver/SolverSpace.h"

#include <BulletCollision/CollisionDispatch/btCompoundCompoundCollisionAlgorithm.h>
#include <BulletCollision/CollisionDispatch/btConvexConvexAlgorithm.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpaPenetrationDepthSolver.h>
#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <cmath>

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/solver/Convert.h"
#include "engine/physics/solver/PhysicsSolid.h"
#include "engine/physics/solver/PhysicsWorld.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
namespace {

/// A body rests after so many seconds of stillness; the shorter time is for those that were only disturbed.
constexpr float StillSeconds = 0.5f;
constexpr float DisturbedSeconds = 0.25f;
/// Things closer than this touch, in metres.
constexpr float TouchDistance = 0.03f;
/// How far above its ground the lowest collider of a body on wheels may be, in metres.
constexpr float WheelReach = 1;
/// Metres; nothing is farther out.
constexpr float WholeWorld = 1e6f;

PhysicsSolid& SolidOf(const btBroadphaseProxy& proxy) {
    return *static_cast<PhysicsSolid*>(static_cast<btCollisionObject*>(proxy.m_clientObject)->getUserPointer());
}

btRigidBody& RigidIn(const PhysicsSolid& solid) {
    return static_cast<btRigidBody&>(*solid.object);
}

bool IsFree(const PhysicsSolid& solid) {
    return solid.IsBody() && !solid.isResting && !solid.body->IsKinematic();
}

/// Which solids may have contacts at all. What else there is to a pair is left to its colliders.
class PairFilter : public btOverlapFilterCallback {
public:
    explicit PairFilter(const SolverSpace& space) : space(space) {}

    bool needBroadphaseCollision(btBroadphaseProxy* first, btBroadphaseProxy* second) const override {
        const PhysicsSolid &a = SolidOf(*first), &b = SolidOf(*second);
        if (a.body && a.body == b.body) return false;
        if (a.isTrigger || b.isTrigger) {
            // What stands still on its own never enters anything.
            if (!a.body && !b.body) return false;
            if (!(a.isTrigger && a.met & b.layers) && !(b.isTrigger && b.met & a.layers)) return false;
        } else {
            if (!IsFree(a) && !IsFree(b)) return false;
            if (!(a.met & b.layers)) return false;
        }
        return a.colliders.size() != 1 || b.colliders.size() != 1 || space.MayMeet(*a.colliders[0], *b.colliders[0]);
    }

private:
    const SolverSpace& space;
};

/// Filters the parts of bodies; a shape without a collider is a query or a whole body.
bool MayPartsMeet(const btCollisionShape* first, const btCollisionShape* second) {
    const auto* a = static_cast<const Collider*>(first->getUserPointer());
    const auto* b = static_cast<const Collider*>(second->getUserPointer());
    return !a || !b || PhysicsWorld::Get().Space().MayMeet(*a, *b);
}

Bounds BoxOf(const PhysicsSolid& solid) {
    const btBroadphaseProxy& proxy = *solid.object->getBroadphaseHandle();
    return Bounds::Between(FromSolver(proxy.m_aabbMin), FromSolver(proxy.m_aabbMax));
}

Bounds Grown(const Bounds& box, float by) {
    return {box.center, box.size + Vector3::One() * (2 * by)};
}

/// A body on wheels doesn't touch what it stands on.
Bounds WithWheelsAbove(const Bounds& box) {
    return box.Joined({box.center + Vector3(0, WheelReach, 0), box.size});
}

}  // namespace

struct SolverSpace::Parts {
    explicit Parts(const SolverSpace& space) : filter(space) {
        // Without this, hulls and meshes begin with one contact point, and a hit shows a part of its impulse.
        configuration.setConvexConvexMultipointIterations(3, 3);
        // What is round never touches a flat side in more than two, and looking for more takes most of the time.
        for (const int round : {SPHERE_SHAPE_PROXYTYPE, CAPSULE_SHAPE_PROXYTYPE})
            for (const int other : {BOX_SHAPE_PROXYTYPE, CONVEX_HULL_SHAPE_PROXYTYPE, CAPSULE_SHAPE_PROXYTYPE}) {
                dispatcher.registerCollisionCreateFunc(round, other, &roundMeeting);
                dispatcher.registerCollisionCreateFunc(other, round, &roundMeeting);
            }
        broadphase.getOverlappingPairCache()->setOverlapFilterCallback(&filter);
        world.setForceUpdateAllAabbs(false);
        gCompoundChildShapePairCallback = MayPartsMeet;
        gCompoundCompoundChildShapePairCallback = MayPartsMeet;
        gDeactivationTime = StillSeconds;
    }

    btGjkEpaPenetrationDepthSolver depthSolver;
    btConvexConvexAlgorithm::CreateFunc roundMeeting{&depthSolver};
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    PairFilter filter;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world{&dispatcher, &broadphase, &solver, &configuration};
};

SolverSpace::SolverSpace() {
    parts = std::make_unique<Parts>(*this);  // refers to the other members, too
}
SolverSpace::~SolverSpace() = default;

btDiscreteDynamicsWorld& SolverSpace::Solver() {
    return parts->world;
}

void SolverSpace::SetGravity(Vector3 acceleration) {
    parts->world.setGravity(ToSolver(acceleration));
    disturbed.push_back({{}, Vector3::One() * WholeWorld});
}

bool SolverSpace::MayMeet(const Collider& a, const Collider& b) const {
    const int layerA = a.Owner().Layer(), layerB = b.Owner().Layer();
    const bool mayMeet = a.IsTrigger() || b.IsTrigger()
                             ? (a.IsTrigger() && layers.NoticedByTriggers(layerA) & Engine::Layers({layerB})) ||
                                   (b.IsTrigger() && layers.NoticedByTriggers(layerB) & Engine::Layers({layerA}))
                             : (layers.MetBySolids(layerA) & Engine::Layers({layerB})) != 0;
    return mayMeet && !a.Ignores(b);
}

void SolverSpace::Enter(PhysicsSolid& solid) {
    const int group = static_cast<int>(solid.layers), mask = static_cast<int>(solid.met);
    if (!solid.IsBody()) {
        parts->world.addCollisionObject(solid.object.get(), group, mask);
        // An active object that stands still would be compared with all that rests in it, for ever.
        solid.object->forceActivationState(ISLAND_SLEEPING);
        if (solid.isTrigger) Excite(solid);
        return;
    }
    btRigidBody& rigid = RigidIn(solid);
    if (IsFree(solid)) {
        rigid.setMassProps(solid.body->Mass(), ToSolver(solid.inertia));
        rigid.updateInertiaTensor();
        if (!solid.body->UsesGravity()) rigid.setGravity(btVector3(0, 0, 0));
    }
    parts->world.addRigidBody(&rigid, group, mask);
    if (solid.isResting) return;
    rigid.forceActivationState(ACTIVE_TAG);
    rigid.setDeactivationTime(StillSeconds - DisturbedSeconds);
}

void SolverSpace::Leave(PhysicsSolid& solid) {
    if (!IsIn(solid)) return;
    if (!solid.isTrigger) disturbed.push_back(BoxOf(solid));
    parts->world.removeCollisionObject(solid.object.get());
}

bool SolverSpace::IsIn(const PhysicsSolid& solid) {
    return solid.object->getBroadphaseHandle() != nullptr;
}

void SolverSpace::UpdateBounds(PhysicsSolid& solid, bool disturbs) {
    if (!IsIn(solid)) return;
    if (disturbs) disturbed.push_back(BoxOf(solid));
    parts->world.updateSingleAabb(solid.object.get());
    if (solid.isTrigger) {
        Excite(solid);
    } else if (disturbs) {
        disturbed.push_back(BoxOf(solid));
    }
}

void SolverSpace::Rest(PhysicsSolid& solid) {
    btRigidBody& rigid = RigidIn(solid);
    parts->world.removeRigidBody(&rigid);
    rigid.setMassProps(0, btVector3(0, 0, 0));
    rigid.setLinearVelocity(btVector3(0, 0, 0));
    rigid.setAngularVelocity(btVector3(0, 0, 0));
    rigid.clearForces();
    solid.isResting = true;
    Enter(solid);
}

void SolverSpace::Wake(PhysicsSolid& solid) {
    if (!IsIn(solid)) return;
    if (solid.isResting) {
        parts->world.removeRigidBody(&RigidIn(solid));
        solid.isResting = false;
        Enter(solid);
    } else {
        solid.object->activate(true);
    }
}

void SolverSpace::WakeDisturbed() {
    if (disturbed.empty()) return;
    std::vector<PhysicsSolid*> found;
    const auto findTouched = [&](const Bounds& place) {
        const Bounds touched = Grown(place, TouchDistance);
        const auto known = std::ssize(found);
        FindResting(WithWheelsAbove(touched), found);
        const auto isApart = [&](const PhysicsSolid* each) {
            return !each->hasWheels && !BoxOf(*each).Overlaps(touched);
        };
        found.erase(std::remove_if(found.begin() + known, found.end(), isApart), found.end());
    };
    for (auto first = disturbed.begin(); first != disturbed.end();) {
        // What has moved left a box for before and one for after. Nearly always one look tells that nothing rests
        // there.
        Bounds around = *first;
        auto end = first + 1;
        for (; end != disturbed.end() && end->Overlaps(*first); ++end) around = around.Joined(*end);
        const std::size_t known = found.size();
        FindResting(WithWheelsAbove(Grown(around, 2 * TouchDistance)), found);
        if (found.size() > known) {
            found.resize(known);
            for (; first != end; ++first) findTouched(*first);
        }
        first = end;
    }
    disturbed.clear();
    WakeWithNeighbours(std::move(found));
}

[[gnu::flatten]] void SolverSpace::WakeWhatIsInTheWay(float seconds) {
    std::vector<PhysicsSolid*> found;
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
        const Bounds now = Bounds::Between(FromSolver(min), FromSolver(max));
        const Bounds next(now.center + FromSolver(speed) * seconds, now.size);
        FindResting(Grown(now.Joined(next), TouchDistance), found);
    }
    WakeWithNeighbours(std::move(found));
}

/// A body at rest is as firm as the ground. Were one in a row left so, all would be when the first is hit.
void SolverSpace::WakeWithNeighbours(std::vector<PhysicsSolid*> solids) {
    for (std::size_t i = 0; i < solids.size(); ++i) {
        PhysicsSolid& solid = *solids[i];
        if (!solid.isResting) continue;
        Wake(solid);
        FindResting(Grown(BoxOf(solid), TouchDistance), solids);
    }
}

void SolverSpace::FindResting(const Bounds& place, std::vector<PhysicsSolid*>& found) const {
    struct Finder : btBroadphaseAabbCallback {
        explicit Finder(std::vector<PhysicsSolid*>& found) : found(found) {}
        bool process(const btBroadphaseProxy* proxy) override {
            PhysicsSolid& solid = SolidOf(*proxy);
            if (solid.isResting) found.push_back(&solid);
            return true;
        }
        std::vector<PhysicsSolid*>& found;
    } finder(found);
    parts->broadphase.aabbTest(ToSolver(place.Min()), ToSolver(place.Max()), finder);
}

void SolverSpace::Excite(PhysicsSolid& trigger) {
    if (trigger.excitedSteps == 0) excited.push_back(&trigger);
    trigger.excitedSteps = 2;
    trigger.object->forceActivationState(ACTIVE_TAG);
}

void SolverSpace::CalmTriggers() {
    std::erase_if(excited, [](PhysicsSolid* trigger) {
        if (!trigger->hasLeft && --trigger->excitedSteps > 0) return false;
        trigger->excitedSteps = 0;
        trigger->object->forceActivationState(ISLAND_SLEEPING);
        return true;
    });
}

}  // namespace Engine
