/*
 * Picks the rewards and the quests of daily missions from what the settings hold. A reward that
 * isn't set comes out as null, so callers have to check before they pay or show it.
 */
#include "scoring/daily/RandomDailyMissionSettings.h"

#include "core/collections/RandomItem.h"
#include "economy/rewards/IReward.h"

namespace Vrumble {

using ScoreSystem::QuestDifficulty;

std::shared_ptr<IShowableReward> RandomDailyMissionSettings::MainReward() const {
    return mainReward ? Lend<IShowableReward>(*mainReward) : nullptr;
}

// Every difficulty other than Hard and Medium gets the easy reward.
std::shared_ptr<IShowableReward> RandomDailyMissionSettings::GetReward(QuestDifficulty difficulty) const {
    BaseScriptableReward* reward = difficulty == QuestDifficulty::Hard     ? hardReward
                                   : difficulty == QuestDifficulty::Medium ? mediumReward
                                                                           : easyReward;
    return reward ? Lend<IShowableReward>(*reward) : nullptr;
}

std::optional<RandomDailyMissionSettings::Record> RandomDailyMissionSettings::GetRandomItem(
    const std::function<bool(const Record&)>& predicate) const {
    // The returned flag decides, not the record: a default record would look like a real quest.
    Record record;
    return TryGetRandomItem(quests, record, predicate) ? std::optional(record) : std::nullopt;
}

}  // namespace Vrumble
