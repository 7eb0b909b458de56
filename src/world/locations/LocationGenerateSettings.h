#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Engine {
class Transform;
}

namespace Vrumble {

/// How the parts of a district are placed.
class LocationGenerateSettings {
    DECLARE_RECORD(LocationGenerateSettings)
public:
    enum class OverrideType { DontOverride, DirectlySet, Multiply };

    /// Whether a whole area may stand turned.
    bool AllowRotation() const { return allowRotation; }
    void ApplyScaleOverridings(Transform& transform) const;

private:
    OverrideType scale = OverrideType::DontOverride;
    Vector3 targetSectorScale{1, 1, 1};
    bool allowRotation = true;
};

using LocationOverrideType = LocationGenerateSettings::OverrideType;
ENUM_NAMES(LocationOverrideType, DontOverride, DirectlySet, Multiply)

}  // namespace Vrumble
