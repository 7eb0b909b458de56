#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// On the player's car: keeps a collected powerup until the player wants it. So far only its place.
class PowerupStorage final : public Component {
    DECLARE_TYPE(PowerupStorage)
};

}  // namespace Vrumble
