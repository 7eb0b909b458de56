#pragma once

#include <string>

#include "economy/display/RewardShower.h"

namespace Vrumble {

/// Shows rewards in one step. `source` says in the analytics where they came from. Each stream sends the window once it
/// has shown them.
namespace RewardProcessingHelper {

/// Processes them first, and hands them over when the policy says so.
Stream<IView<>*> ShowRewards_Raw(const RewardList& raws, const std::string& source, RewardGainPolicy gainPolicy);
inline Stream<IView<>*> ShowRewards_Raw(const std::shared_ptr<IReward>& reward, const std::string& source,
                                        RewardGainPolicy gainPolicy) {
    return ShowRewards_Raw(RewardList{reward}, source, gainPolicy);
}
Stream<IView<>*> ShowRewards_AlreadyProcessed(ShowableRewardList rewards, const std::string& source,
                                              RewardGainPolicy gainPolicy, Services::Values evt_args = {});

}  // namespace RewardProcessingHelper

}  // namespace Vrumble
