#pragma once

#include "combat/powerups/Powerup.h"
#include "vehicles/registry/SimpleVehicleTargeter.h"

namespace Vrumble {

/// Base of the powerups that act on one car: the player's, unless `TrySetTarget` has named another. `Base` is `Powerup`
/// or `InstantiativePowerup`.
template <class Base = Powerup>
class CarPowerup : public Base {
public:
    float Duration() const override { return duration; }
    void SetDuration(float value) override { duration = value; }

protected:
    explicit CarPowerup(float seconds) : duration(seconds) {}

    /// The car that the powerup acts on. It is in the game when the powerup starts; by the end it may be a wreck, or
    /// null.
    VehicleController* Car() const { return targeter.Target(); }

private:
    SimpleVehicleTargeter* Targeter() final { return &targeter; }

    float duration;  ///< seconds
    SimpleVehicleTargeter targeter;
};

}  // namespace Vrumble
