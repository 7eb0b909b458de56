#pragma once

#include "combat/powerups/CarPowerup.h"
#include "combat/powerups/InstantiativePowerup.h"

namespace Vrumble {

/// The car leaves a trail of puddles, which stay on the road when the leak is over. What they do is in their template.
class OilLeak final : public CarPowerup<InstantiativePowerup> {
    DECLARE_TYPE(OilLeak)
public:
    OilLeak() : CarPowerup(7) {}

    std::string GetTitle() const override { return IsRussian() ? "Масло" : "Oil"; }

    float Interval = 0.5f;  ///< seconds between two puddles

protected:
    void OnStart() override;
    void OnEnd() override;

private:
    void Drip();

    DisposableSet dripping;
};

}  // namespace Vrumble
