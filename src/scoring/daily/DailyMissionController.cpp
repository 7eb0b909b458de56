/*
 * Watches the current mission and decides when its file is written. Scores enter through
 * CheckCompletion, the mission answers with StatusChanged, and OnStatusChanged either saves at
 * once or leaves the write to a timer. Quitting or a change of focus flushes waiting progress. At
 * the change of day OnCurrentMissionEnded pays first, then OnCompletedAndGainedRewards replaces
 * the mission.
 */
#include "scoring/daily/DailyMissionController.h"

#include <utility>

#include "app/analytics/Events.h"
#include "app/ride/RideState.h"
#include "core/storage/SaveBatch.h"
#include "economy/pipeline/Reward.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/platform/Application.h"
#include "engine/platform/services/Analytics.h"
#include "scoring/quests/QuestSettings.h"

namespace Vrumble {

DailyMissionController::DailyMissionController() {
    AssignMission(DailyMission::LoadOrCreate());
    leaving.Add(Application::Quitting().Subscribe([this] { Flush(); }));
    leaving.Add(Application::FocusChanged().Subscribe([this](bool) { Flush(); }));
}

void DailyMissionController::AssignMission(DailyMissionPointer next) {
    // The old subscription and timer go first: Save writes whatever mission holds, so a leftover
    // timer would write the new one.
    watching.Clear();
    pendingSave.Clear();
    mission = std::move(next);
    hasUnsavedProgress = false;
    savedCompletedCount = mission->CompletedCount();
    watching.Add(mission->StatusChanged.Subscribe([this] { OnStatusChanged(); }));
    MissionAssigned.Raise(mission);
}

void DailyMissionController::CheckCompletion(const ScoreSystem::ScoreType& type, std::int64_t increase) {
    mission->CheckCompletion(type, increase);
}

/// A write can take most of a frame, and a ride counts something in many of them.
void DailyMissionController::OnStatusChanged() {
    constexpr double SecondsBetweenWrites = 1;
    // Outside a ride, or when the number of completed quests has changed, the write doesn't wait.
    if (!RideState::Current().isPlaying || mission->CompletedCount() != savedCompletedCount) return Save();
    // Only the first change starts the timer: changes at 0, 0.3 and 0.9 seconds share the write at
    // 1 second.
    if (std::exchange(hasUnsavedProgress, true)) return;
    pendingSave.Add(
        Streams::Timer(SecondsBetweenWrites, Streams::Clocked::RealTime).Subscribe([this](Unit) { Save(); }));
}

void DailyMissionController::Flush() {
    if (hasUnsavedProgress) Save();
}

void DailyMissionController::Save() {
    pendingSave.Clear();
    hasUnsavedProgress = false;
    savedCompletedCount = mission->CompletedCount();
    mission->Save();
}

void DailyMissionController::OnCurrentMissionEnded() {
    ShowableRewardList paid;
    {
        const SaveBatch batch;
        // The rewards are collected before OnAllGained marks them as gained; afterwards the main
        // reward would be missing from the list.
        paid = Reward::ProcessAndGain(mission->GetUngainedRewards());
        mission->OnAllGained();
    }
    LeftoversPaid.Raise(paid);
}

void DailyMissionController::OnCompletedAndGainedRewards() {
    EVENT::SESSION::DAILY_MISSION_REWARDED().Log();
    Services::Analytics::Current().AddToUserProperty(EVENT::KEY::DAILY_MISSION_REWARDS, 1);
    DailyMissionPointer next = ScoreSystem::QuestSettings::Current().CreateDailyMission();
    // AssignMission writes nothing, so without this a restart would still find the previous
    // mission in the file.
    next->Save();
    AssignMission(std::move(next));
}

}  // namespace Vrumble
