#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Physics.h"

namespace Vrumble {

/// Looks for what stands in a way.
struct WayChecker {
    float checkDistance = 10;  ///< m; what is further away doesn't matter yet
    LayerMask layerMask = AllLayers;

    /// `hit` becomes the first thing on the way from the origin to the target.
    bool IsObstacle(Vector3 origin, Vector3 target, RayHit& hit) const {
        const Vector3 direction = (target - origin).Normalized();
        const auto found = Physics::CastRay(origin, direction, checkDistance, layerMask, Triggers::Ignored);
        if (found) hit = *found;
        return found.has_value();
    }
};

}  // namespace Vrumble
