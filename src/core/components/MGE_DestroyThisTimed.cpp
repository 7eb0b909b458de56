/*
 * Sums frame times and destroys the whole object, not just this component, once they exceed
 * destroyTime.
 */
#include "core/components/MGE_DestroyThisTimed.h"

#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(MGE_DestroyThisTimed, BASES(Component) FIELDS(destroyTime))

void MGE_DestroyThisTimed::OnFrame() {
    time += Time::Delta();
    if (time > destroyTime) Destroy(&Owner());
}

}  // namespace Vrumble
