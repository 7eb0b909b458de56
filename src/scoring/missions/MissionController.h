#pragma once

#include <functional>
#include <string>

#include "scoring/missions/Mission.h"

namespace Vrumble {

class DailyMissionController;

/// What the player is to do next: always one mission. Everything that is counted comes by here.
///
/// When all quests are done, `MissionCompleted` announces the mission, and nothing that a ride brings counts until
/// somebody takes its reward. Then the next one begins. A mission can also wait to be allowed to end.
///
/// The events come inside the calls, and those who hear them may call back.
class MissionController {
public:
    /// Loads the current mission, unless somebody has asked for it before.
    static void Initialize() { CurrentMission(); }
    /// Exchanges the current mission when the settings now have another in its place: a new player's mission is loaded
    /// before the server has said whether the story is on. The progress stays.
    static void Actualize();
    static Mission& CurrentMission();
    static bool AllowAutoCompletion();
    /// The mission of the day, which counts whatever the current mission counts.
    static DailyMissionController& Daily();

    static Event<Mission&>& MissionAssigned();
    static Event<Mission&>& MissionCompleted();
    /// Raised with a mission that is over. Whoever pays does it by `Mission::PayOnce`.
    static Event<Mission&>& RewardGained();

    static void CheckCompletion(const ScoreSystem::ScoreType& type, std::int64_t increase);
    /// Announces the mission when it is done and may end.
    static void CheckCompletion();
    static void AllowCompleteCurrentMission();
    static void SkipMission();

    /// Goes on to the next mission. False, and no change, when the current one isn't over.
    static bool TryGainRewardAndRecreateMission();
    /// `callback` gets the mission that is over. Without a `failureHandler`, a failure is logged.
    static bool TryGainRewardAndRecreateMission(std::function<void(Mission&)> callback,
                                                const std::function<void()>& failureHandler = {});

    /// A ride of so many seconds has come to its results.
    static void OnGameOver(float lifetime);
    /// A ride's scene ends, also when the player has left the ride.
    static void OnRideEnded();
    static void SaveCurrentData();

    /// Both do nothing for players. `index` is the value of the mission's place.
    static void DevOnlyAssign(int index);
    static void DevOnlyComplete();

    /// Writes a line to the log "missions".
    static void Print(const std::string& message);

private:
    struct State;
    static State& Current();
    static void CompleteCurrentMission();
    static void Assign(std::shared_ptr<Mission> mission);
};

}  // namespace Vrumble
