/*
 * Applies a configured push to a body, either as an explosion or as a plain force along a vector.
 */
#include "combat/explosions/Force.h"

#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(Force, FIELDS(relateOnMass, value, mode, useExplosionMode, upwardsModifier, radius))

void Force::ImpactFromPoint(Body& body, Vector3 point) const {
    const float strength = relateOnMass ? value * body.Mass() : value;
    if (strength == 0) return;
    if (useExplosionMode) {
        body.AddExplosion(strength, point, radius, upwardsModifier, mode);
    } else {
        // The offset isn't normalized: with a strength of 2, a body 3 m away gets 6.
        body.AddForce((body.GetTransform().Position() - point) * strength, mode);
    }
}

void Force::ImpactToDirection(Body& body, Vector3 direction) const {
    // The point is placed so that the offset equals the direction, whose length therefore scales a
    // plain push.
    ImpactFromPoint(body, body.GetTransform().Position() - direction);
}

}  // namespace Vrumble
