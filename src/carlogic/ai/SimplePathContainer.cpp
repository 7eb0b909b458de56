/*
 * Builds a path from the points laid out in the scene and moves it on by the component's own
 * position.
 */
#include "carlogic/ai/SimplePathContainer.h"

#include "engine/platform/Console.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(SimplePathContainer,
            BASES(Component) FIELDS(points, pathMode, accuracyError) CALLS(RecreatePath, CheckPosition))

SimplePath& SimplePathContainer::CachedPath() {
    // The path has its own copy of the points, so later changes to them count only after
    // RecreatePath.
    if (!cachedPath) RecreatePath();
    return *cachedPath;
}

void SimplePathContainer::CheckPosition() {
    Vector3 target;
    if (CachedPath().IsTargetDestinated(GetTransform().Position(), target))
        Console::Log("prev target destinated, next: True");
}

}  // namespace Vrumble
