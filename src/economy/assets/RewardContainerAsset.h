#pragma once

#include "economy/assets/BaseScriptableReward.h"
#include "economy/rewards/IRewardPack.h"

namespace Vrumble {

/// Base of the assets that stand for another one. An empty one shows and gains nothing.
class RewardContainerAsset : public BaseScriptableReward, public IRewardContainer {
    DECLARE_TYPE(RewardContainerAsset)

public:
    std::shared_ptr<IReward> GetReward() override;
    std::string Info() const override;
    Sprite* GetIcon() const override;
    void Gain() override;

protected:
    RewardContainerAsset() = default;

    /// Null when it is empty.
    virtual BaseScriptableReward* Contained() const = 0;
};

}  // namespace Vrumble
