#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Marks scene objects whose components write logs.
class LogRequirer final : public Component {
    DECLARE_TYPE(LogRequirer)
};

}  // namespace Vrumble
