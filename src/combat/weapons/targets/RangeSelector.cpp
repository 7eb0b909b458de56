/*
 * Goes through the candidates once and keeps the best so far, with priority ranking above
 * distance. IsIgnore comes first, since the steps after it read the body without a check.
 */
#include "combat/weapons/targets/RangeSelector.h"

#include <algorithm>
#include <limits>

#include "combat/weapons/targets/ZombieBossSetter.h"
#include "core/physics/PhysicsExtensions.h"
#include "core/routines/SceneComponentExtensions.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

PhysicalDamageable RangeSelector::SelectActualTarget(const std::vector<PhysicalDamageable>& candidates,
                                                     const Transform& origin) const {
    PhysicalDamageable choice;
    bool bestPriority = false;
    // Starts at the largest float, so that the first ordinary candidate is taken.
    float bestDistance = std::numeric_limits<float>::max();  // squared
    for (const PhysicalDamageable& candidate : candidates) {
        if (IsIgnore(candidate)) continue;
        const bool priority = IsPriorityTarget(candidate);
        const float distance = SquaredDistance(origin.Position(), candidate.Position());
        // A boss at squared distance 400 replaces an ordinary car at 25, and no ordinary car can
        // replace the boss. Of two ordinary cars equally far away, the first stays.
        if (priority == bestPriority ? distance >= bestDistance : !priority) continue;
        choice = candidate;
        bestPriority = priority;
        bestDistance = std::min(bestDistance, distance);
    }
    return choice;
}

bool RangeSelector::IsIgnore(const PhysicalDamageable& target) {
    // The test for a body has to stay in front, as the others reach through it.
    return !target || !target.body->Owner().IsActive() || IsSmall(target.body->GetTransform()) ||
           !PhysicsExtensions::IsInCameraViewport(target.Position(), 0);
}

bool RangeSelector::IsPriorityTarget(const PhysicalDamageable& target) {
    return ZombieBossSetter::ContainsInRegistry(target.body->Owner());
}

}  // namespace Vrumble::WeaponSystem
