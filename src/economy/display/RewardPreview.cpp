/*
 * Splits a reward into its parts, takes the first as the head, and processes the whole reward to
 * see whether a part of the head's type comes out.
 */
#include "economy/display/RewardPreview.h"

#include "economy/pipeline/Reward.h"
#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

std::shared_ptr<IShowableReward> RewardPreview::Of(std::shared_ptr<IShowableReward> reward) {
    if (!reward) return reward;
    CountableRewardList countables;
    ShowableRewardList others;
    Reward::Locate(reward, countables, others);
    // Countables go last, so one of them is the head only when the reward holds nothing else.
    others.insert(others.end(), countables.begin(), countables.end());
    const auto* head = others.empty() ? nullptr : dynamic_cast<const IBaseReward*>(others.front().get());
    if (!head) return reward;  // a box, which stays closed, or a mere picture

    const ShowableRewardList paid = Reward::GetFullProcessed(reward);
    const bool isKept = Reward::ContainsReward(paid, [&](const IReward& part) {
        const auto* base = dynamic_cast<const IBaseReward*>(&part);
        return base && base->Type() == head->Type();
    });
    return isKept || paid.empty() ? reward : paid.front();
}

}  // namespace Vrumble
