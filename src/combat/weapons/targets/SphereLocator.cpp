/*
 * Asks the physics engine for solid colliders that touch the sphere on the chosen layers, and
 * turns them into targets by their bodies.
 */
#include "combat/weapons/targets/SphereLocator.h"

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

namespace Vrumble::WeaponSystem {

std::vector<PhysicalDamageable> SphereLocator::GetTargetCandidates(Vector3 position, float range) const {
    std::vector<PhysicalDamageable> candidates;
    for (const Collider* collider : Physics::OverlapSphere(position, range, layerMask, Triggers::Ignored)) {
        const auto candidate = PhysicalDamageable::Of(collider->GetBody());
        // A body with several colliders may turn up repeatedly, but is added once.
        if (candidate && candidate.body != owner && std::ranges::find(candidates, candidate) == candidates.end())
            candidates.push_back(candidate);
    }
    return candidates;
}

}  // namespace Vrumble::WeaponSystem
