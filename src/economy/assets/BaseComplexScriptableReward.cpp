/*
 * Gains the parts of a pack in their order, and exchanges gold in a reward list for boosters.
 */
#include "economy/assets/BaseComplexScriptableReward.h"

#include "economy/rewards/WealthReward.h"

namespace Vrumble {

DEFINE_TYPE(BaseComplexScriptableReward, BASES(BaseScriptableReward))

void BaseComplexScriptableReward::Gain() {
    for (const auto& reward : Content()) reward->Gain();
}

void BaseComplexScriptableReward::ReplaceGoldToVrumbleBooster(BaseRewardList& rewards) {
    constexpr std::int64_t Boosters = 5000;
    // Each gold entry is replaced in its place, whatever its amount: 10 gold and 900 gold both
    // become 5000 boosters. The entries must not be null.
    for (auto& reward : rewards)
        if (reward->Type() == &WealthType::Money::Gold)
            reward = WealthReward::FromType(&WealthType::Bonus::VrumbleBooster_x2, Boosters);
}

}  // namespace Vrumble
