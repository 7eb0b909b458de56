#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Marks an older car that comes head-on. It does nothing by itself.
class FrontalImpactAlerter final : public Component {
    DECLARE_TYPE(FrontalImpactAlerter)
};

}  // namespace Vrumble
