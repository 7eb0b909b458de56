/*
 * Maps a finishing place to one of four prize slots.
 */
#include "scoring/rating/RatingRewardsConfig.h"

namespace Vrumble {

DEFINE_TYPE(RatingRewardsConfig,
            BASES(Asset) FIELDS(_firstPlaceReward, _secondPlaceReward, _thirdPlaceReward, _otherPlaceReward))

std::array<BaseScriptableReward*, 4> RatingRewardsConfig::GetRewards() const {
    return {_firstPlaceReward, _secondPlaceReward, _thirdPlaceReward, _otherPlaceReward};
}

BaseScriptableReward* RatingRewardsConfig::GetRewardAtPlace(int place) const {
    if (place > LastRewardedPlace) return nullptr;
    // Place 2 reads index 1, and 4 to 10 share the last slot. Places below 1 land there too, so
    // UnclaimedReward rules them out first.
    return place >= 1 && place <= 3 ? GetRewards()[std::size_t(place - 1)] : _otherPlaceReward.Get();
}

}  // namespace Vrumble
