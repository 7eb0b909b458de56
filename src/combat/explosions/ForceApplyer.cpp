/*
 * Sends a configured force into a single body along a fixed direction.
 */
#include "combat/explosions/ForceApplyer.h"

#include "core/scene/Direction.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(ForceApplyer, BASES(Component) FIELDS(target, force, directionMode, direction, forceMode) CALLS(Impact))

void ForceApplyer::Impact() {
    // The body found here is kept for later calls.
    if (!target) target = Get<Body>();
    if (!target) return;
    // A kinematic body ignores forces, so it is freed before the push.
    if (forceMode) target->SetKinematic(false);
    // Local means the target's own space, not that of this component.
    const bool isLocal = directionMode == DirectionMode::Local;
    force.ImpactToDirection(*target, isLocal ? target->GetTransform().DirectionToWorld(direction) : direction);
}

}  // namespace Vrumble
