#pragma once

#include "combat/powerups/CarPowerup.h"
#include "combat/powerups/InstantiativePowerup.h"

namespace Vrumble {

/// The car is faster, and armoured for what it runs into at that speed.
class SpeedUp final : public CarPowerup<InstantiativePowerup> {
    DECLARE_TYPE(SpeedUp)
public:
    SpeedUp() : CarPowerup(7) {}

    std::string GetTitle() const override { return IsRussian() ? "Ускорение" : "Speed Up"; }

    // Set these before it starts. Only the older cars' engines have a torque and a boost to multiply.

    float MaxSpeedMultiplier = 1.3f;
    float TorqueMultiplier = 1;
    float BoostMultiplier = 1;

protected:
    void OnStart() override;
    void OnEnd() override;

private:
    static constexpr float armor = 7;
};

}  // namespace Vrumble
