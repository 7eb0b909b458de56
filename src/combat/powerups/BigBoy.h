#pragma once

#include <optional>

#include "combat/powerups/CarPowerup.h"
#include "engine/math/Vector3.h"

namespace Vrumble {

/// The car grows to twice its size and eight times its weight, and nothing hurts it.
class BigBoy final : public CarPowerup<> {
    DECLARE_TYPE(BigBoy)
public:
    BigBoy() : CarPowerup(7) {}

    std::string GetTitle() const override { return IsRussian() ? "Здоровяк" : "Big Boy"; }

protected:
    void OnStart() override;
    void OnEnd() override;

private:
    static constexpr float scaleFactor = 2;
    static constexpr float armor = 100500;
    static constexpr float MassFactor = scaleFactor * scaleFactor * scaleFactor;

    /// The scale of the first car that ever grew. Every car returns to it.
    inline static constinit std::optional<Vector3> baseScale;
};

}  // namespace Vrumble
