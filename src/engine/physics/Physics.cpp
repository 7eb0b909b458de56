/*
 * Answers overlap and ray queries and passes the world's rules on to PhysicsWorld. Each query
 * first lets the world settle, so that moves and shape changes noted earlier count, and then asks
 * the solver. The overlaps share one helper that tests a temporary object and gathers colliders,
 * while a ray is turned into a line from start to end.
 */
#include "engine/physics/Physics.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/physics/solver/Convert.h"
#include "engine/physics/solver/PhysicsWorld.h"
#include "engine/physics/solver/Ray.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
namespace {

// Finds the colliders that touch a shape at the given place. The solver first asks needsCollision
// about whole solids, then reports single points, from which the finder picks out the collider.
std::vector<Collider*> Overlap(btConvexShape& shape, const btTransform& place, LayerMask layers, Triggers triggers) {
    struct Finder : btCollisionWorld::ContactResultCallback {
        bool needsCollision(btBroadphaseProxy* proxy) const override {
            // Relies on the user pointer of every object in the world being its PhysicsSolid.
            const auto& solid =
                *static_cast<PhysicsSolid*>(static_cast<btCollisionObject*>(proxy->m_clientObject)->getUserPointer());
            // A solid can hold several colliders, so this only rules out those without any wanted
            // layer; each collider's own layer is checked later.
            return solid.layers & layers && (triggersToo || !solid.isTrigger);
        }
        btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper* first, int, int firstPart,
                                 const btCollisionObjectWrapper* second, int, int secondPart) override {
            // The solver may also report points that are near but still apart; a positive distance
            // is such a gap.
            if (point.getDistance() > 0) return 0;
            // The probe can come as either of the two, so the found solid is the one that isn't
            // the probe.
            const bool isSecond = first->getCollisionObject() == probe;
            const auto& solid =
                *static_cast<PhysicsSolid*>((isSecond ? second : first)->getCollisionObject()->getUserPointer());
            // The part's number picks the collider only when there are several. With a single one
            // it may count something else, such as a mesh's triangles, so it isn't used.
            Collider* collider = solid.colliders[solid.colliders.size() > 1 ? (isSecond ? secondPart : firstPart) : 0];
            // Layer 3 becomes bit 8 and must be in the mask. One collider can touch at several
            // points, so those already found are passed over.
            if (LayerMask(1) << collider->Owner().Layer() & layers && std::ranges::find(found, collider) == found.end())
                found.push_back(collider);
            return 0;
        }
        LayerMask layers;
        bool triggersToo;
        const btCollisionObject* probe;
        std::vector<Collider*> found;
    } finder;
    // The probe is never added to the world and lives only for this call, so the shape may sit on
    // the caller's stack.
    btCollisionObject probe;
    probe.setCollisionShape(&shape);
    probe.setWorldTransform(place);
    finder.layers = layers;
    finder.triggersToo = triggers == Triggers::Found;
    finder.probe = &probe;
    PhysicsWorld& world = PhysicsWorld::Get();
    world.Settle();
    world.Space().Solver().contactTest(&probe, finder);
    return std::move(finder.found);
}

}  // namespace

Vector3 Physics::Gravity() {
    return PhysicsWorld::Get().Gravity();
}
void Physics::SetGravity(Vector3 acceleration) {
    PhysicsWorld::Get().SetGravity(acceleration);
}
const LayerMatrix& Physics::Layers() {
    return PhysicsWorld::Get().Space().Layers();
}
void Physics::SetLayers(const LayerMatrix& layers) {
    PhysicsWorld::Get().SetLayers(layers);
}

std::vector<Collider*> Physics::OverlapSphere(Vector3 center, float radius, LayerMask layers, Triggers triggers) {
    btSphereShape sphere(radius);
    return Overlap(sphere, PlaceForSolver<btTransform>(center, {}), layers, triggers);
}

int Physics::OverlapSphere(Vector3 center, float radius, std::span<Collider*> buffer, LayerMask layers,
                           Triggers triggers) {
    // The full list is still built first, so the buffer saves no allocation. With five found and
    // room for three, the first three are copied and 3 is returned.
    const std::vector<Collider*> found = OverlapSphere(center, radius, layers, triggers);
    const std::size_t count = std::min(found.size(), buffer.size());
    std::copy_n(found.begin(), count, buffer.begin());
    return static_cast<int>(count);
}

std::vector<Collider*> Physics::OverlapBox(Vector3 center, Vector3 size, Quaternion rotation, LayerMask layers,
                                           Triggers triggers) {
    // The solver takes half the edge lengths: a size of 2 reaches 1 to either side.
    btBoxShape box(ToSolver(size / 2));
    return Overlap(box, PlaceForSolver<btTransform>(center, rotation), layers, triggers);
}

std::optional<RayHit> Physics::CastRay(Vector3 start, Vector3 direction, float length, LayerMask layers,
                                       Triggers triggers) {
    // Only the direction's heading counts, not its length: (0, 0, 5) with length 10 ends 10 away,
    // not 50.
    return CastLine(start, start + direction.Normalized() * length, layers, triggers);
}

std::optional<RayHit> Physics::CastLine(Vector3 start, Vector3 end, LayerMask layers, Triggers triggers) {
    PhysicsWorld& world = PhysicsWorld::Get();
    world.Settle();
    return Ray{start, end, layers, triggers == Triggers::Found}.Cast(world.Space().Solver());
}

}  // namespace Engine
