/*
 * Gives each body in a sphere one push away from the object's position.
 */
#include "combat/explosions/PhysicalExplosion.h"

#include <algorithm>
#include <vector>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"

namespace Vrumble::Common {

DEFINE_TYPE(PhysicalExplosion, BASES(Component) FIELDS(layerMask, radius, force) CALLS(Activete))

void PhysicalExplosion::Activete() {
    const Vector3 center = GetTransform().Position();
    // The list lasts for one call: a body with several colliders is pushed once now, and again at
    // the next call. Immunity in PhysicsEffects isn't consulted here.
    std::vector<Body*> pushed;
    for (const Collider* collider : Physics::OverlapSphere(center, radius, layerMask)) {
        Body* body = collider->GetBody();
        if (!body || std::ranges::find(pushed, body) != pushed.end()) continue;
        pushed.push_back(body);
        force.ImpactFromPoint(*body, center);
    }
}

}  // namespace Vrumble::Common
