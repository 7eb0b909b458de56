#pragma once

#include "combat/pickups/BasePowerupActivator.h"

namespace Vrumble {

/// Gives any powerup that the ride's mode allows.
class RandomPowerupActivator final : public BasePowerupActivator {
    DECLARE_TYPE(RandomPowerupActivator)
protected:
    Powerup::Pointer CreatePowerup() const override { return Powerup::CreateRandomAvailable(); }
};

}  // namespace Vrumble
