/*
 * Finds the first collider that a straight line from start to end meets. Candidates takes each
 * solid the broadphase offers, drops those the ray is not meant for and tests the rest shape by
 * shape; Nearest keeps the closest hit, and HitOf turns it into a point, normal and distance. Both
 * casts share this path and differ in whether Bullet's tree or a list gathered beforehand offers
 * the solids. Hits are compared as fractions of the way from start to end, so the box test and
 * Bullet's own tests can be mixed.
 */
#include "engine/physics/solver/Ray.h"

#include <BulletCollision/NarrowPhaseCollision/btRaycastCallback.h>
#include <LinearMath/btAabbUtil2.h>
#include <btBulletCollisionCommon.h>

#include <cmath>

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/solver/Convert.h"
#include "engine/physics/solver/PhysicsSolid.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
namespace {

// Bullet starts the closest fraction at 1, and only smaller ones are taken, so a hit exactly at
// the ray's end doesn't count.
struct Nearest : btCollisionWorld::RayResultCallback {
    explicit Nearest(LayerMask layers) : layers(layers) {
        // The solver's faster test is off by centimetres on large shapes.
        m_flags = btTriangleRaycastCallback::kF_UseGjkConvexCastRaytest;
    }

    btScalar addSingleResult(btCollisionWorld::LocalRayResult& result, bool isWorldNormal) override {
        const btVector3& hitNormal = result.m_hitNormalLocal;
        Add(result.m_hitFraction,
            isWorldNormal ? hitNormal : result.m_collisionObject->getWorldTransform().getBasis() * hitNormal);
        return m_closestHitFraction;
    }

    void Add(float fraction, const btVector3& hitNormal) {
        // The layer is asked of the collider itself, as the parts of one solid may differ. It is
        // asked before the fraction shrinks, or an unwanted part would hide what lies behind it.
        if (fraction >= m_closestHitFraction || !(LayerMask(1) << tested->Owner().Layer() & layers)) return;
        m_closestHitFraction = fraction;
        collider = tested;
        normal = hitNormal;
    }

    LayerMask layers;
    Collider* tested = nullptr;  ///< whose shape is looked at
    Collider* collider = nullptr;
    btVector3 normal;
};

/// Most things are boxes, and those have an exact answer.
void CastAtBox(const btBoxShape& box, const btTransform& place, const btVector3& from, const btVector3& to,
               Nearest& nearest) {
    const btVector3 half = box.getHalfExtentsWithMargin();
    const btVector3 start = place.invXform(from), way = place.invXform(to) - start;
    // Fractions of the way: the ray is inside the box from the last slab entered to the first one
    // left. With half 1 and x going from -3 to 3, it enters at 2/6 and leaves at 4/6.
    float enters = -1, leaves = 1;
    int side = -1;
    for (int axis = 0; axis < 3; ++axis) {
        // Along a slab there is nothing to divide by: the ray is either between its two faces all
        // the way or misses the box.
        if (way[axis] == 0) {
            if (std::abs(start[axis]) > half[axis]) return;
            continue;
        }
        const float far = std::copysign(half[axis], way[axis]);
        const float entersSlab = (-far - start[axis]) / way[axis];
        leaves = std::min(leaves, (far - start[axis]) / way[axis]);
        if (entersSlab > enters) {
            enters = entersSlab;
            side = axis;
        }
    }
    // A ray that starts inside has a negative entry and doesn't hit this box.
    if (side < 0 || enters < 0 || enters > leaves) return;
    nearest.Add(enters, place.getBasis().getColumn(side) * (way[side] > 0 ? -1 : 1));
}

struct Candidates : btBroadphaseRayCallback {
    Candidates(const Ray& ray, Nearest& nearest)
        : ray(ray),
          nearest(nearest),
          from(btMatrix3x3::getIdentity(), ToSolver(ray.start)),
          to(btMatrix3x3::getIdentity(), ToSolver(ray.end)) {}

    /// Before the solver walks its tree along the ray.
    void Aim() {
        // Needs a ray with some length, which Cast sees to first.
        const btVector3 direction = (to.getOrigin() - from.getOrigin()).normalized();
        for (int axis = 0; axis < 3; ++axis) {
            m_rayDirectionInverse[axis] = direction[axis] == 0 ? BT_LARGE_FLOAT : 1 / direction[axis];
            m_signs[axis] = m_rayDirectionInverse[axis] < 0;
        }
        m_lambda_max = direction.dot(to.getOrigin() - from.getOrigin());
    }

    bool process(const btBroadphaseProxy* proxy) override {
        auto* object = static_cast<btCollisionObject*>(proxy->m_clientObject);
        const auto& solid = *static_cast<const PhysicsSolid*>(object->getUserPointer());
        if (!(solid.layers & ray.layers) || (solid.isTrigger && !ray.hitsTriggers)) return true;
        // Solids without a body have a null one too, so without the first check a ray that ignores
        // nobody would pass through all of them.
        if (ray.ignored && solid.body == ray.ignored) return true;
        const btTransform& place = object->getWorldTransform();
        const btCollisionShape& shape = *object->getCollisionShape();
        if (!shape.isCompound()) {
            Test(*object, shape, place);
            return true;
        }
        // Parts are tested one by one because each carries its own collider, and box parts get the
        // exact test this way.
        const auto& parts = static_cast<const btCompoundShape&>(shape);
        for (int i = 0; i < parts.getNumChildShapes(); ++i)
            Test(*object, *parts.getChildShape(i), place * parts.getChildTransform(i));
        return true;
    }

    void Test(btCollisionObject& object, const btCollisionShape& shape, const btTransform& place) {
        // Must be set before either test, since Add reads it to learn whose shape was hit.
        nearest.tested = static_cast<Collider*>(shape.getUserPointer());
        if (shape.getShapeType() == BOX_SHAPE_PROXYTYPE) {
            CastAtBox(static_cast<const btBoxShape&>(shape), place, from.getOrigin(), to.getOrigin(), nearest);
        } else {
            btCollisionWorld::rayTestSingle(from, to, &object, &shape, place, nearest);
        }
    }

    const Ray& ray;
    Nearest& nearest;
    btTransform from, to;
};

std::optional<RayHit> HitOf(const Ray& ray, const Nearest& nearest) {
    if (!nearest.collider) return std::nullopt;
    RayHit hit;
    hit.collider = nearest.collider;
    hit.body = nearest.collider->GetBody();
    hit.point = ray.start + (ray.end - ray.start) * nearest.m_closestHitFraction;
    hit.normal = FromSolver(nearest.normal).Normalized();
    hit.distance = Distance(ray.start, hit.point);
    return hit;
}

}  // namespace

// Keeps bare proxies, unfiltered, so rays with different layers can share them. They must not
// outlive the solids' stay in the broadphase, and solids that enter later are not found.
RaySurroundings::RaySurroundings(btCollisionWorld& world, const Bounds& place) {
    struct Collector : btBroadphaseAabbCallback {
        explicit Collector(std::vector<const btBroadphaseProxy*>& found) : found(found) {}
        bool process(const btBroadphaseProxy* proxy) override {
            found.push_back(proxy);
            return true;
        }
        std::vector<const btBroadphaseProxy*>& found;
    } collector(nearby);
    nearby.reserve(16);
    world.getBroadphase()->aabbTest(ToSolver(place.Min()), ToSolver(place.Max()), collector);
}

std::optional<RayHit> Ray::Cast(btCollisionWorld& world) const {
    if (SquaredDistance(start, end) < 1e-12f) return std::nullopt;
    Nearest nearest(layers);
    Candidates candidates(*this, nearest);
    candidates.Aim();
    world.getBroadphase()->rayTest(candidates.from.getOrigin(), candidates.to.getOrigin(), candidates);
    return HitOf(*this, nearest);
}

[[gnu::flatten]] std::optional<RayHit> Ray::Cast(const RaySurroundings& surroundings) const {
    if (SquaredDistance(start, end) < 1e-12f) return std::nullopt;
    Nearest nearest(layers);
    Candidates candidates(*this, nearest);
    // Aim isn't needed here, as no tree is walked; the box around the whole ray sorts out proxies
    // instead.
    btVector3 min = candidates.from.getOrigin(), max = min;
    min.setMin(candidates.to.getOrigin());
    max.setMax(candidates.to.getOrigin());
    for (const btBroadphaseProxy* proxy : surroundings.nearby)
        if (TestAabbAgainstAabb2(min, max, proxy->m_aabbMin, proxy->m_aabbMax)) candidates.process(proxy);
    return HitOf(*this, nearest);
}

}  // namespace Engine
