/*
 * Wraps one reward asset and decides, separately for text and icon, whether its own look or the
 * base class's answer is shown. Gaining isn't overridden here, so a custom look doesn't change
 * what is gained.
 */
#pragma once

#include "economy/assets/OptionedShowable.h"
#include "economy/assets/OverrideType.h"
#include "economy/assets/RewardContainerAsset.h"

namespace Vrumble {

/// Shows another reward asset under a look of its own.
class ScriptableRewardContainer final : public RewardContainerAsset {
    DECLARE_TYPE(ScriptableRewardContainer)

public:
    std::string Info() const override {
        // The two flags are tested apart, so a container can replace the text and keep the
        // contained icon.
        return Has(overrideInfo, OverrideType::Info) ? customView.Info() : RewardContainerAsset::Info();
    }
    Sprite* GetIcon() const override {
        return Has(overrideInfo, OverrideType::Icon) ? customView.GetIcon() : RewardContainerAsset::GetIcon();
    }

protected:
    BaseScriptableReward* Contained() const override { return reward; }

private:
    Handle<BaseScriptableReward> reward;
    OverrideType overrideInfo = OverrideType::None;
    OptionedShowable customView;
};

}  // namespace Vrumble
