/*
 * At creation, looks for a shape on or below the object when none was set; one that was set stays.
 */
#include "world/interaction/validators/VisibilityInteractionValidator.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(VisibilityInteractionValidator, BASES(InteractionValidator) FIELDS(meshRenderer))

void VisibilityInteractionValidator::OnCreate() {
    if (!meshRenderer) meshRenderer = GetInChildren<Shape>();
}

}  // namespace Vrumble
