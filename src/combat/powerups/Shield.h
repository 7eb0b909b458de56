#pragma once

#include "combat/powerups/CarPowerup.h"
#include "combat/powerups/InstantiativePowerup.h"

namespace Vrumble {

/// A shell of light around the car, through which nothing hurts it.
class Shield final : public CarPowerup<InstantiativePowerup> {
    DECLARE_TYPE(Shield)
public:
    static constexpr float ShieldArmor = 100500;

    Shield() : CarPowerup(7) {}

    std::string GetTitle() const override { return IsRussian() ? "Щит" : "Shield"; }

protected:
    void OnStart() override;
    void OnEnd() override;

private:
    static constexpr float shieldSizeFactor = 1.1f;
};

}  // namespace Vrumble
