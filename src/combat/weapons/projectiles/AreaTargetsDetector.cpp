/*
 * Gathers the colliders around its object with a sphere query, and tells separately whether a
 * given one can be reached from there. `GetTargets` doesn't apply that second test, so callers who
 * care about cover must ask for it.
 */
#include "combat/weapons/projectiles/AreaTargetsDetector.h"

#include "engine/math/Bounds.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(AreaTargetsDetector, BASES(Component) FIELDS(radius, layerMask))

std::vector<Handle<Collider>> AreaTargetsDetector::GetTargets() const {
    const auto found = Physics::OverlapSphere(GetTransform().Position(), radius, layerMask, Triggers::Ignored);
    return {found.begin(), found.end()};
}

bool AreaTargetsDetector::ColliderIsReachable(const Collider& collider) const {
    constexpr float TouchingDistance = 0.1f;  // m
    const Vector3 here = GetTransform().Position();
    const Bounds bounds = collider.GetBounds();
    if (Distance(bounds.Nearest(here), here) <= TouchingDistance) return true;
    // The line aims at the middle of the bounds and must meet this very collider; meeting another
    // one, or nothing, counts as unreachable.
    const auto hit = Physics::CastLine(here, bounds.center, layerMask, Triggers::Ignored);
    return hit && hit->collider == &collider;
}

}  // namespace Vrumble::WeaponSystem
