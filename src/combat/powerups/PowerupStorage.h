#pragma once

#include "combat/powerups/PowerupSlot.h"
#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

class VehicleController;

/// Sits on the player's car in modes where powerups are used by hand, and keeps the collected one for the button.
class PowerupStorage final : public Component, public PowerupSlot {
    DECLARE_TYPE(PowerupStorage)
};

namespace VehicleExtensions {

/// Null for a car whose powerups act at once.
PowerupStorage* TryGetPowerupStorage(const VehicleController& vehicle);

}  // namespace VehicleExtensions

}  // namespace Vrumble
