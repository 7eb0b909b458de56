#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Makes this run a developer's as soon as it appears.
class DevStatusObject final : public Component {
    DECLARE_TYPE(DevStatusObject)

protected:
    void OnCreate() override;
};

}  // namespace Vrumble
