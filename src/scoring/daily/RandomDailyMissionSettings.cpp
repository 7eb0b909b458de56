#include "scoring/daily/RandomDailyMissionSettings.h"

#include "economy/rewards/IReward.h"

namespace Vrumble {

using ScoreSystem::QuestDifficulty;

std::shared_ptr<IShowableReward> RandomDailyMissionSettings::MainReward() const {
    return mainReward ? Lend<IShowableReward>(*mainReward) : nullptr;
}

std::shared_ptr<IShowableReward> RandomDailyMissionSettings::GetReward(QuestDifficulty difficulty) const {
    BaseScriptableReward* reward = difficulty == QuestDifficulty::Hard     ? hardReward
                                   : difficulty == QuestDifficulty::Medium ? mediumReward
                                                                           : easyReward;
    return reward ? Lend<IShowableReward>(*reward) : nullptr;
}

}  // namespace Vrumble
