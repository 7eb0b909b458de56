#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/physics/ForceMode.h"

namespace Engine {
class Body;
}

namespace Vrumble {

/// A push as designers describe it.
struct Force {
    DECLARE_RECORD(Force)

    bool relateOnMass = false;  ///< the heavier the body, the stronger
    float value = 1;            ///< 0 never pushes
    ForceMode mode = ForceMode::Impulse;

    // An explosion is weaker with the distance; a plain push is stronger.

    bool useExplosionMode = false;
    float upwardsModifier = 1;
    float radius = 1;  ///< m

    /// Pushes the body away from a point of the world.
    void ImpactFromPoint(Body& body, Vector3 point) const;
    void ImpactToDirection(Body& body, Vector3 direction) const;
};

}  // namespace Vrumble
