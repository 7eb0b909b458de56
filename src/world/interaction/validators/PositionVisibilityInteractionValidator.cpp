/*
 * Accepts an interaction while a place is in the camera's viewport, whatever the interaction is.
 * The place is the given transform or, without one, the component's own.
 */
#include "world/interaction/validators/PositionVisibilityInteractionValidator.h"

#include "core/physics/PhysicsExtensions.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(PositionVisibilityInteractionValidator, BASES(InteractionValidator) FIELDS(transformToCheck))

bool PositionVisibilityInteractionValidator::IsValid(const Interaction&) const {
    const Transform* place = transformToCheck;
    return PhysicsExtensions::IsInCameraViewport(place ? *place : GetTransform(), 0);
}

}  // namespace Vrumble
