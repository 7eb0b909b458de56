/*
 * Outside developers' builds, switches its object off on creation and, unless set to Disable,
 * destroys it as well.
 */
#include "core/components/DevObjectDisabler.h"

#include "core/app/PlatformConditioned.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(DevObjectDisabler, BASES(Component) FIELDS(disableType))

void DevObjectDisabler::OnCreate() {
    if (PlatformConditioned::IsDevBuild()) return;
    Owner().SetActive(false);
    if (disableType == DisableType::Destroy) Destroy(&Owner());
}

}  // namespace Vrumble
