#pragma once

#include "combat/powerups/CarPowerup.h"

namespace Vrumble {

/// The car is whole again at once.
class Repair final : public CarPowerup<> {
    DECLARE_TYPE(Repair)
public:
    Repair() : CarPowerup(0) {}

    void SetDuration(float) override {}
    std::string GetTitle() const override { return IsRussian() ? "Ремонт" : "Repair"; }

protected:
    void OnStart() override;
};

}  // namespace Vrumble
