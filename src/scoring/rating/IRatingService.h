#pragma once

#include <memory>
#include <optional>

#include "economy/rewards/IReward.h"
#include "engine/events/Event.h"
#include "scoring/rating/RatingData.h"

namespace Vrumble {

class RatingRewardsConfig;

/// A prize that waits to be collected.
struct RatingRewardInfo {
    int place = -1;  ///< in the period before, counted from 1
    std::shared_ptr<IShowableReward> reward;
};

/// A rating as windows see it: its standings, and one prize for each period.
class IRatingService : public IRatingDataProvider {
public:
    /// Null before the first request.
    virtual RatingRewardsConfig* RewardsConfig() const = 0;

    /// As of the last request, so none before the first.
    virtual std::optional<RatingRewardInfo> UnclaimedReward() const = 0;
    bool HasUnclaimedReward() const { return UnclaimedReward().has_value(); }
    /// Pays and shows the prize. False when there is none.
    virtual bool TryGainReward() = 0;

    /// Writes the claim, then raises `Saving`.
    virtual void Save() = 0;
    virtual Event<>& Saving() = 0;
};

namespace RatingServiceExtensions {
inline void GainRewardIfHas(IRatingService& service) {
    service.TryGainReward();
}
}  // namespace RatingServiceExtensions

using RatingServicePointer = std::shared_ptr<IRatingService>;

}  // namespace Vrumble
