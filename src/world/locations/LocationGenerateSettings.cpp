/*
 * Applies a district's scale setting to a placed part.
 */
#include "world/locations/LocationGenerateSettings.h"

#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(LocationGenerateSettings, FIELDS(scale, targetSectorScale, allowRotation))

void LocationGenerateSettings::ApplyScaleOverridings(Transform& transform) const {
    if (scale == OverrideType::DontOverride) return;
    // Multiplying builds on the present scale, so a second call would apply the factor twice;
    // setting directly can be repeated.
    transform.SetLocalScale(scale == OverrideType::Multiply ? Scale(transform.LocalScale(), targetSectorScale)
                                                            : targetSectorScale);
}

}  // namespace Vrumble
