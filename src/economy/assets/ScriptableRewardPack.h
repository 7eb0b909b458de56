#pragma once

#include <vector>

#include "economy/assets/BaseScriptableReward.h"
#include "economy/assets/OptionedShowable.h"
#include "economy/rewards/IRewardPack.h"

namespace Vrumble {

/// Several reward assets together. Packs inside a pack are left out.
class ScriptableRewardPack final : public BaseScriptableReward, public IRewardPack, public IDetailedShowable {
    DECLARE_TYPE(ScriptableRewardPack)

public:
    RewardList Rewards() override;
    std::string Info() const override { return showable.Info(); }
    /// The first reward's unless the designer chose one.
    Sprite* GetIcon() const override;
    const IDetailedInfo& DetailedInfo() const override { return showable; }
    /// Gains each part as it is, past the reward pipeline.
    void Gain() override;

private:
    std::vector<Handle<BaseScriptableReward>> rewards;
    OptionedShowable showable;
};

}  // namespace Vrumble
