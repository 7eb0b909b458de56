#pragma once

#include "combat/powerups/Powerup.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Base of the components that give the player a powerup at once when a designer's event calls `Activate`.
class BasePowerupActivator : public Component {
    DECLARE_TYPE(BasePowerupActivator)
public:
    void Activate();

protected:
    BasePowerupActivator() = default;

    /// Null gives none.
    virtual Powerup::Pointer CreatePowerup() const = 0;
};

}  // namespace Vrumble
