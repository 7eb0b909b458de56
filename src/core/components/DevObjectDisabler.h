#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

enum class DisableType { Disable, Destroy };
ENUM_NAMES(DisableType, Disable, Destroy)

/// Keeps its object for developers: in players' builds it is gone, or asleep.
class DevObjectDisabler final : public Component {
    DECLARE_TYPE(DevObjectDisabler)

protected:
    void OnCreate() override;

private:
    DisableType disableType = DisableType::Destroy;
};

}  // namespace Vrumble
