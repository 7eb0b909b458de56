#pragma once

#include <cstdint>

#include "economy/rewards/IReward.h"
#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "scoring/daily/DailyMission.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

/// Holds the mission of the day and keeps its file up to date. It never looks at the clock: the menu asks for the next
/// mission when this one is due.
class DailyMissionController {
public:
    DailyMissionController();
    DailyMissionController(const DailyMissionController&) = delete;

    const DailyMissionPointer& CurrentMission() const { return mission; }
    /// The mission before it is no longer saved.
    void AssignMission(DailyMissionPointer next);
    Event<const DailyMissionPointer&> MissionAssigned;

    void CheckCompletion(const ScoreSystem::ScoreType& type, std::int64_t increase);
    /// A ride's progress waits up to a second for its write. This writes it now.
    void Flush();

    // The change of day, in this order.
    /// Pays what the player has earned and not collected.
    void OnCurrentMissionEnded();
    /// Begins the next mission.
    void OnCompletedAndGainedRewards();
    /// Raised with what `OnCurrentMissionEnded` has paid, for the window that shows it.
    Event<const ShowableRewardList&> LeftoversPaid;

private:
    void OnStatusChanged();
    void Save();

    DailyMissionPointer mission;
    int savedCompletedCount = 0;
    bool hasUnsavedProgress = false;
    DisposableSet watching;     ///< the mission's changes
    DisposableSet pendingSave;  ///< a timer
    DisposableSet leaving;      ///< the ways out of the app
};

}  // namespace Vrumble
