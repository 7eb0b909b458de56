/*
 * Pairs a quest with a reward: completion is answered by the quest, payment by the reward, and
 * each can be replaced without touching the other.
 */
#pragma once

#include <utility>

#include "scoring/quests/Quest.h"

namespace Vrumble::ScoreSystem {

/// A quest that pays by itself.
class RewardableQuest : public IRewardableObjective {
public:
    // Quest has a copy constructor but no move constructor, so the quest is copied and its
    // listeners stay behind.
    RewardableQuest(Quest quest, std::shared_ptr<IShowableReward> reward)
        : quest(std::move(quest)), reward(std::move(reward)) {}

    Quest& GetQuest() { return quest; }
    const Quest& GetQuest() const { return quest; }
    // Assigns into the held quest, so references from GetQuest() and listeners on it remain.
    void SetQuest(const Quest& value) { quest = value; }
    std::shared_ptr<IShowableReward> ShowableReward() const override { return reward; }
    void SetReward(std::shared_ptr<IShowableReward> value) { reward = std::move(value); }
    bool IsCompleted() const override { return quest.IsCompleted(); }

private:
    Quest quest;
    std::shared_ptr<IShowableReward> reward;
};

}  // namespace Vrumble::ScoreSystem
