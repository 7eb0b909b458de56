#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble::Deathmatching {

enum class ChanceAdjustment : std::int8_t { VeryLow = -3, Low, BelowNormal, Normal, AboveNormal, High, VeryHigh };
ENUM_NAMES(ChanceAdjustment, VeryLow, Low, BelowNormal, Normal, AboveNormal, High, VeryHigh)

/// How strong an opponent is, and its temper: how much more or less often than usual things happen to it.
struct FakerStats {
    DECLARE_RECORD(FakerStats)

    int carLevel = 1;  ///< of its upgrades; it multiplies its points, too
    float weight = 1;  ///< how often such an opponent comes
    ChanceAdjustment scoreIncrease = ChanceAdjustment::Normal;
    ChanceAdjustment takeDamage = ChanceAdjustment::Normal;
    ChanceAdjustment gainBonus = ChanceAdjustment::Normal;
    ChanceAdjustment leaveSession = ChanceAdjustment::Normal;

    float GetWeightedLevel() const { return weight * float(carLevel); }

    static constexpr float ToChanceMultiplier(ChanceAdjustment adjustment) {
        const float steps = float(int(adjustment));
        return steps > 0 ? steps + 0.5f : steps < 0 ? 1 / (0.5f - steps) : 1;
    }
};

}  // namespace Vrumble::Deathmatching
