/*
 * Combines standings with the prize list and pays the prize for the previous period's place once.
 * Each request refreshes the place, the claim flag and the prizes, and UnclaimedReward and
 * TryGainReward work on that cached state. So nothing can be collected before a request has
 * completed, even if a prize is left from an earlier run.
 */
#include "scoring/rating/RatingService.h"

#include <utility>

#include "core/storage/SaveBatch.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardShower.h"
#include "economy/rewards/IReward.h"
#include "engine/events/Streams.h"

namespace Vrumble {

RatingService::RatingService(std::unique_ptr<IRatingDataProvider> data, IRewardsConfigProvider& config,
                             std::unique_ptr<IRatingSavedDataService> saved)
    : dataProvider(std::move(data)),
      configProvider(&config),
      savedData(std::move(saved)),
      isRewardClaimed(savedData->IsRewardClaimed()),
      lastRatingId(savedData->GetLastId()) {
    request = Stream<RatingData>([this](Observer<RatingData> observer) {
                  return RequestBoth().Subscribe(std::move(observer));
              }).ShareWhilePending();
}

Stream<RatingData> RatingService::RequestBoth() {
    // Made anew for each run, it holds the standings until the prizes have arrived too, whichever
    // comes first.
    const auto received = std::make_shared<RatingData>();
    const auto keepData = [received](RatingData data) { return *received = std::move(data); };
    const auto keepConfig = [this](Handle<RatingRewardsConfig> config) { return rewardsConfig = config; };
    return Streams::WhenAll({dataProvider->Request().First().Map(keepData).AsUnit(),
                             configProvider->RequestConfig().First().Map(keepConfig).AsUnit()})
        .Map([this, received](Unit) {
            OnDataReceived(*received);
            return *received;
        });
}

void RatingService::OnDataReceived(const RatingData& data) {
    previousPlace = data.Standings.previousPlace;
    // exchange returns the old id: going from 4 to 5 clears the flag, while a repeat of 5 keeps
    // it, so asking again can't reopen a paid prize.
    if (std::exchange(lastRatingId, data.ID) != data.ID) isRewardClaimed = false;
    SaveClaim();
}

std::optional<RatingRewardInfo> RatingService::UnclaimedReward() const {
    // The check for places below 1 matters, as GetRewardAtPlace would give -1 the prize of the
    // other places.
    if (previousPlace < 1 || isRewardClaimed || !rewardsConfig) return std::nullopt;
    BaseScriptableReward* reward = rewardsConfig->GetRewardAtPlace(previousPlace);
    if (!reward) return std::nullopt;
    return RatingRewardInfo{previousPlace, Lend<IShowableReward>(*reward)};
}

bool RatingService::TryGainReward() {
    const std::optional<RatingRewardInfo> prize = UnclaimedReward();
    if (!prize) return false;
    const SaveBatch batch;
    // Set before the reward is shown, so a call made meanwhile finds nothing left to pay.
    isRewardClaimed = true;
    RewardShower::ShowReward(RewardBundle::FromRawReward(prize->reward, RewardGainPolicy::OnProcessed));
    SaveClaim();
    return true;
}

void RatingService::Save() {
    const SaveBatch batch;
    SaveClaim();
    saving.Raise();
}

}  // namespace Vrumble
