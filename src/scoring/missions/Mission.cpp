/*
 * Carries a mission's quests through play: their progress is set from saved data, counted by score
 * type during a ride and settled when the ride ends. The reward goes out through PayOnce, and
 * CompleteAndRecreate then builds the next mission as a new object. The mark of a paid numbered
 * mission lives in the shared wealth, that of an endless one in this object alone.
 */
#include "scoring/missions/Mission.h"

#include <algorithm>
#include <utility>

#include "core/storage/SaveBatch.h"
#include "economy/wallet/Wealth.h"
#include "scoring/ScoringEvents.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

using ScoreSystem::ScoreType;

Mission::Mission(const MissionUserData& data) : Mission(MissionSettings::Current().GetMission(data.levelData), data) {}

Mission::Mission(const MissionInfo& info, const MissionUserData& data)
    : Quests(ScoreSystem::SerializableQuest::ToQuests(info.quests)),
      LoadedProgress(data.progress),
      Crashes(data.crashes),
      TotalTime(data.totalTime),
      levelData(data.levelData),
      name(info.name),
      reward(info.reward ? Lend<IShowableReward>(*info.reward) : nullptr),
      isEndless(info.IsRandom),
      allowAutoCompletion(info.allowAutoCompletion) {
    // Progress is matched by type name, not by position, so reordering the quests in the settings
    // doesn't mix it up.
    for (Quest& quest : Quests) quest.SetProgress(data.GetProgress(quest.TypeName()));
}

// Also true for a mission without quests.
bool Mission::IsCompleted() const {
    return std::ranges::all_of(Quests, &Quest::IsCompleted);
}

// The pointers lead into `Quests` and hold only while that vector and this mission stay unchanged
// in place.
std::vector<const ScoreSystem::IObjective*> Mission::Objectives() const {
    std::vector<const ScoreSystem::IObjective*> objectives;
    for (const Quest& quest : Quests) objectives.push_back(&quest);
    return objectives;
}

bool Mission::PayOnce(const std::function<void(const std::shared_ptr<IShowableReward>&)>& pay) const {
    // For an endless mission the test also sets the mark: the first call reads false and goes on,
    // the second reads true and stops.
    if (isEndless ? std::exchange(isPaid, true) : Wealth::Total().IsMissionRewardGained(Number())) return false;
    const SaveBatch batch;
    // A mission without a reward is still marked and still returns true.
    if (reward) pay(reward);
    // Either saves what was paid; the mark of a numbered mission reaches the disk with it.
    if (isEndless) {
        Wealth::SaveTotal();
    } else {
        Wealth::Total().OnGainedMissionReward(Number());
    }
    return true;
}

bool Mission::TryCompleteQuest(const ScoreType& type, std::int64_t increase) {
    bool hasCompleted = false;
    for (Quest& quest : Quests) {
        // The order matters, since TryCount changes the quest: one of another type must not be
        // counted.
        if (!quest.TypeIs(type) || !quest.TryCount(increase) || !quest.IsCompleted()) continue;
        EVENT::SESSION::QUEST("completed", quest.TypeName(), quest.CurrentScore()).Log();
        // Listeners run inside the loop, so they must not add or remove quests.
        QuestCompleted.Raise(quest);
        hasCompleted = true;
    }
    return hasCompleted;
}

void Mission::OnCompletion() {
    for (Quest& quest : Quests) quest.SetProgress(quest.CurrentScore());
}

void Mission::OnRideEnded() {
    // A finished one-ride quest that needs 500 is set to exactly 500; an unfinished one at 300
    // falls to 0.
    for (Quest& quest : Quests)
        if (quest.OneGameOnly) quest.SetProgress(quest.IsCompleted() ? quest.Required() : 0);
}

void Mission::OnCrash(float lifetime) {
    OnRideEnded();
    ++Crashes;
    TotalTime += lifetime;
}

void Mission::ForceComplete() {
    for (Quest& quest : Quests) quest.IncreaseToCompletion();
}

bool Mission::IsAvailableToSkip() const {
    // With a setting of 10, the eleventh crash is the first to allow it.
    return Crashes > MissionSettings::Current().crashesToUnlockSkip &&
           std::ranges::count_if(Quests, [](const Quest& quest) { return !quest.IsCompleted(); }) == 1;
}

// Numbered mission 4 leads to 5; an endless one keeps its first number and raises its second.
std::shared_ptr<Mission> Mission::CompleteAndRecreate() const {
    SplitedInt32 next = levelData;
    if (isEndless) {
        next.SetSecond(std::int16_t(next.Second() + 1));
    } else {
        next.SetFirst(std::int16_t(next.First() + 1));
    }
    return std::make_shared<Mission>(next);
}

bool MissionExtensions::HasSurviveQuest(const Mission* mission) {
    return mission &&
           std::ranges::any_of(mission->Quests, [](const auto& quest) { return quest.TypeIs(ScoreType::Survive); });
}

}  // namespace Vrumble
