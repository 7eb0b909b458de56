/*
 * Deals the designer's rewards out to the sectors of the wheel.
 */
#include "economy/shop/FortuneWheelSettings.h"

#include "engine/ui/Sprite.h"

namespace Vrumble {

DEFINE_TYPE(FortuneWheelSettings, BASES(ScriptableSettings<FortuneWheelSettings>) FIELDS(rewards))

std::vector<FortuneWheelSettings::WeightedScriptableReward> FortuneWheelSettings::GetWeightedRewards(
    std::size_t sectors) const {
    std::vector<WeightedScriptableReward> wheel;
    // 3 rewards on 8 sectors give the indices 0 1 2 0 1 2 0 1. The check for an empty list keeps
    // the modulo from dividing by zero.
    for (std::size_t i = 0; i < sectors && !rewards.empty(); ++i) wheel.push_back(rewards[i % rewards.size()]);
    return wheel;
}

}  // namespace Vrumble
