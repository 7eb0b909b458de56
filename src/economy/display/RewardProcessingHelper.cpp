/*
 * Takes raw rewards through processing, wraps the result in a bundle and passes that to the
 * shower, whose stream goes back to the caller. The raw form only puts the processing step in
 * front.
 */
#include "economy/display/RewardProcessingHelper.h"

#include "economy/pipeline/Reward.h"

namespace Vrumble {

Stream<IView<>*> RewardProcessingHelper::ShowRewards_Raw(const RewardList& raws, const std::string& source,
                                                         RewardGainPolicy gainPolicy) {
    return ShowRewards_AlreadyProcessed(Reward::GetFullProcessed(raws), source, gainPolicy);
}

Stream<IView<>*> RewardProcessingHelper::ShowRewards_AlreadyProcessed(ShowableRewardList rewards,
                                                                      const std::string& source,
                                                                      RewardGainPolicy gainPolicy,
                                                                      Services::Values evt_args) {
    const auto bundle = RewardBundle::FromProcessedReward(std::move(rewards), gainPolicy);
    // The source is set before the shower gets the bundle, because the shower writes it to its
    // log.
    bundle->AssignSource(source, std::move(evt_args));
    return RewardShower::ObservableShowReward(bundle);
}

}  // namespace Vrumble
