/*
 * Sends the gain of a box through one shared function that can be replaced, and supplies the box's
 * name and rarity for display.
 */
#include "economy/assets/RewardBoxAsset.h"

#include "economy/pipeline/Reward.h"
#include "engine/base/FirstUse.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

DEFINE_TYPE(RewardBoxAsset, BASES(BaseScriptableReward) FIELDS(rewardName) FIELD_AS("_rarity", rarity))
DEFINE_TYPE(BaseRewardBox, BASES(RewardBoxAsset) FIELDS(icon, reward))

std::function<void(RewardBoxAsset&)>& RewardBoxAsset::Opener() {
    static FirstUse<std::function<void(RewardBoxAsset&)>> opener([](RewardBoxAsset& box) {
        // A box that opens to null gives and shows nothing.
        if (const auto content = box.OpenReward()) Reward::ProcessedGainAndShow(content, box.Name());
    });
    return opener;
}

std::string RewardBoxAsset::Info() const {
    // The asset's own name stands in for a reward name that isn't valid.
    return rewardName.IsValid() ? rewardName.ToString() : Name();
}

OptionedText RewardBoxAsset::ShortInfo() const {
    return rarity ? OptionedText(rarity->DisplayName(), rarity->GetColor()) : OptionedText();
}

}  // namespace Vrumble
