#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "engine/events/Event.h"
#include "engine/events/Stream.h"
#include "engine/scene/Handle.h"
#include "scoring/rating/IRatingService.h"
#include "scoring/rating/PrefsRatingSavedDataService.h"
#include "scoring/rating/RatingData.h"
#include "scoring/rating/RatingRewardsConfig.h"

namespace Vrumble {

class IRewardsConfigProvider;

/// Joins a rating's standings with the prizes, and sees to it that each period's prize is paid once.
class RatingService final : public IRatingService {
public:
    /// The provider of the prizes is a scene component.
    RatingService(std::unique_ptr<IRatingDataProvider> dataProvider, IRewardsConfigProvider& configProvider,
                  std::unique_ptr<IRatingSavedDataService> savedData);
    RatingService(const RatingService&) = delete;

    Stream<RatingData> Request() override { return request; }
    RatingRewardsConfig* RewardsConfig() const override { return rewardsConfig; }
    std::optional<RatingRewardInfo> UnclaimedReward() const override;
    bool TryGainReward() override;
    void Save() override;
    Event<>& Saving() override { return saving; }

private:
    Stream<RatingData> RequestBoth();
    void OnDataReceived(const RatingData& data);
    void SaveClaim() { savedData->SaveData(isRewardClaimed, lastRatingId); }

    std::unique_ptr<IRatingDataProvider> dataProvider;
    Handle<IRewardsConfigProvider> configProvider;
    std::unique_ptr<IRatingSavedDataService> savedData;

    bool isRewardClaimed;
    std::string lastRatingId;
    std::int32_t previousPlace = -1;  ///< as of the last request
    Handle<RatingRewardsConfig> rewardsConfig;
    Stream<RatingData> request;
    Event<> saving;
};

}  // namespace Vrumble
