#pragma once

#include "economy/assets/BaseScriptableReward.h"
#include "economy/rewards/IRewardPack.h"

namespace Vrumble {

/// An asset with several base rewards.
class BaseComplexScriptableReward : public BaseScriptableReward, public IComplexReward {
    DECLARE_TYPE(BaseComplexScriptableReward)

public:
    /// A small picture of what counts most in it.
    virtual Sprite* GetMiniature() = 0;
    /// Gains each part as it is, past the reward pipeline.
    void Gain() override;

    /// Offers that cost gold don't give any: boosters take its place, always the same amount.
    void ReplaceGoldToVrumbleBooster() { ReplaceGoldToVrumbleBooster(Content()); }
    static void ReplaceGoldToVrumbleBooster(BaseRewardList& rewards);

protected:
    BaseComplexScriptableReward() = default;
};

}  // namespace Vrumble
