#pragma once

#include "combat/powerups/PowerupSlot.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

/// A slot for a powerup that belongs to no car and outlives rides.
inline PowerupSlot& PowerupsController() {
    static FirstUse<PowerupSlot> slot;
    return slot;
}

}  // namespace Vrumble
