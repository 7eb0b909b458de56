/*
 * Builds an asset in memory around rewards that were computed, and gives it an icon even when none
 * was set.
 */
#include "economy/assets/SimpleRuntimeComplexWealthReward.h"

namespace Vrumble {

// Has no field list, unlike the assets that designers fill in.
DEFINE_TYPE(SimpleRuntimeComplexWealthReward, BASES(BaseComplexScriptableReward))

Sprite* SimpleRuntimeComplexWealthReward::GetIcon() const {
    if (icon) return icon;
    return rewards.empty() ? nullptr : rewards.front()->GetIcon();
}

std::shared_ptr<SimpleRuntimeComplexWealthReward> ScriptableRewardFactory::CreateRuntimeWealths(
    const BaseRewardList& rewards) {
    const std::shared_ptr<SimpleRuntimeComplexWealthReward> asset(
        Assets::Create<SimpleRuntimeComplexWealthReward>("RuntimeWealths"));
    // Copies the pointers and not the rewards, so both lists refer to the same objects.
    asset->AddRewards(rewards);
    return asset;
}

}  // namespace Vrumble
