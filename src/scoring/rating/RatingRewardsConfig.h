#pragma once

#include <array>

#include "economy/assets/BaseScriptableReward.h"
#include "engine/assets/Asset.h"
#include "engine/events/Stream.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class BaseScriptableReward;

/// The prizes of a rating's period.
class RatingRewardsConfig final : public Asset {
    DECLARE_TYPE(RatingRewardsConfig)
public:
    static constexpr int LastRewardedPlace = 10;

    /// The rewards of the first, second, third, and all other places. Null for an empty slot.
    std::array<BaseScriptableReward*, 4> GetRewards() const;
    /// Places are counted from 1. Null beyond the last rewarded one.
    BaseScriptableReward* GetRewardAtPlace(int place) const;

private:
    Handle<BaseScriptableReward> _firstPlaceReward;
    Handle<BaseScriptableReward> _secondPlaceReward;
    Handle<BaseScriptableReward> _thirdPlaceReward;
    Handle<BaseScriptableReward> _otherPlaceReward;
};

class IRewardsConfigProvider {
public:
    virtual ~IRewardsConfigProvider() = default;

    /// Sends the prizes once for each subscription.
    virtual Stream<Handle<RatingRewardsConfig>> RequestConfig() const = 0;
};

}  // namespace Vrumble
