#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Marks the object that a `PowerupSpawner` shows while it offers a powerup.
class CollectablePowerup final : public Component {
    DECLARE_TYPE(CollectablePowerup)
};

}  // namespace Vrumble
