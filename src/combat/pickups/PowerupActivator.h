#pragma once

#include <string>

#include "combat/pickups/BasePowerupActivator.h"

namespace Vrumble {

/// Gives the powerup that the designer has named.
class PowerupActivator final : public BasePowerupActivator {
    DECLARE_TYPE(PowerupActivator)
protected:
    void OnStart() override;
    Powerup::Pointer CreatePowerup() const override;

private:
    std::string typeName;  ///< the powerup's class
};

}  // namespace Vrumble
