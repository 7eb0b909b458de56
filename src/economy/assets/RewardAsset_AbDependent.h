#pragma once

#include "app/abtests/AbCondition.h"
#include "economy/assets/RewardContainerAsset.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Stands for one of two reward assets, by the player's group in an A/B test at the moment of use. Neither may depend
/// on a group itself.
class RewardAsset_AbDependent final : public RewardContainerAsset {
    DECLARE_TYPE(RewardAsset_AbDependent)

public:
    /// Gives all groups this reward. Raises NotSupportedError for one that depends on a group. The reward has to
    /// outlive it.
    static std::shared_ptr<RewardAsset_AbDependent> FromRewardAsset(BaseScriptableReward& reward);

    void SwapRewards() { std::swap(rewardDefault, rewardAlternative); }

protected:
    BaseScriptableReward* Contained() const override;

private:
    Handle<BaseScriptableReward> rewardDefault;
    Handle<BaseScriptableReward> rewardAlternative;
    AbCondition conditionToAlternativeReward;
};

}  // namespace Vrumble
