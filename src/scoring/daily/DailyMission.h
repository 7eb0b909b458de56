#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "economy/rewards/IReward.h"
#include "engine/events/Event.h"
#include "engine/time/DateTime.h"
#include "scoring/daily/DailyMissionSavableData.h"
#include "scoring/daily/DailyQuest.h"
#include "scoring/quests/IObjective.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

struct RandomDailyMissionSettings;

/// The quests of one day. Each pays by itself, and all of them together pay the main reward.
class DailyMission final : public ScoreSystem::IMission {
public:
    static constexpr const char* kFileName = "DailyMissionData.json";

    /// The stored mission, else a new one, which isn't written before its first change.
    static std::shared_ptr<DailyMission> LoadOrCreate();

    DailyMission(std::vector<DailyQuestPointer> quests, std::shared_ptr<IShowableReward> mainReward, DateTime dueTime);
    DailyMission(const DailyMissionSavableData& saved, const RandomDailyMissionSettings& settings);

    const std::vector<DailyQuestPointer>& Quests() const { return quests; }
    std::vector<const ScoreSystem::IObjective*> Objectives() const override;
    /// The main reward.
    std::shared_ptr<IShowableReward> ShowableReward() const override { return mainReward; }
    /// Local time.
    DateTime DueTime() const { return dueTime; }
    /// Whether its day still lasts. A mission that is due goes on counting until it is replaced.
    bool IsActual() const { return dueTime > DateTime::Now(); }

    int CompletedCount() const;
    /// Never for a mission without quests.
    bool IsCompleted() const override;
    bool IsAllQuestsGainedRewards() const;
    bool IsMainRewardGained() const { return isMainRewardGained; }
    bool HasUnclaimedMainReward() const { return IsCompleted() && !isMainRewardGained; }
    bool HasUnclaimedReward() const;
    /// What is earned and not collected: the quests' rewards in order, then the main reward.
    RewardList GetUngainedRewards() const;

    void CheckCompletion(const ScoreSystem::ScoreType& type, std::int64_t increase);
    /// Swaps a quest for one of another kind, and returns the new one. Null, and no change, when the pool has none.
    DailyQuestPointer RecreateQuest(int index);
    void OnChanged() { StatusChanged.Raise(); }
    void OnMainRewardGained();
    void OnAllGained();
    /// Raised after every change that has to be saved.
    Event<> StatusChanged;

    DailyMissionSavableData Serialize() const;
    void Save() const;

private:
    std::vector<DailyQuestPointer> quests;
    std::shared_ptr<IShowableReward> mainReward;
    DateTime dueTime;
    bool isMainRewardGained = false;
};

using DailyMissionPointer = std::shared_ptr<DailyMission>;

}  // namespace Vrumble
