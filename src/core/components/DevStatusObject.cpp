/*
 * Tells PlatformConditioned on creation that a developer object has appeared.
 */
#include "core/components/DevStatusObject.h"

#include "core/app/PlatformConditioned.h"

namespace Vrumble {

DEFINE_TYPE(DevStatusObject, BASES(Component))

void DevStatusObject::OnCreate() {
    PlatformConditioned::OnDevObjAppears();
}

}  // namespace Vrumble
