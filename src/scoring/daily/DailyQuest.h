#pragma once

#include <memory>
#include <utility>

#include "scoring/quests/Quest.h"
#include "scoring/quests/RewardableQuest.h"
#include "scoring/quests/SerializableQuest.h"

namespace Vrumble {

/// One quest of a daily mission. It goes on from ride to ride, and the player collects its reward by hand.
class DailyQuest final : public ScoreSystem::RewardableQuest {
public:
    DailyQuest(const ScoreSystem::Quest& quest, std::shared_ptr<IShowableReward> reward,
               ScoreSystem::QuestDifficulty difficulty)
        : RewardableQuest(quest, std::move(reward)), difficulty(difficulty) {
        GetQuest().OneGameOnly = false;  // or it would read the running ride, and 0 after a restart
    }

    ScoreSystem::QuestDifficulty Difficulty() const { return difficulty; }
    bool IsRewardGained() const { return isRewardGained; }
    bool HasUnclaimedReward() const { return IsCompleted() && !isRewardGained; }
    /// Saves nothing: the caller tells the mission with `DailyMission::OnChanged`.
    void OnRewardGained() { isRewardGained = true; }

private:
    ScoreSystem::QuestDifficulty difficulty;
    bool isRewardGained = false;
};

using DailyQuestPointer = std::shared_ptr<DailyQuest>;

}  // namespace Vrumble
