/*
 * Holds the one current mission with two flags, feeds scores to it and to the daily mission, and
 * drives it from assignment through announcement to reward. A score enters by CheckCompletion with
 * a type, which goes on to the plain CheckCompletion when a quest reports success; that one raises
 * MissionCompleted. TryGainRewardAndRecreateMission later closes the mission, raises RewardGained
 * and assigns the next. Assign sets both flags anew, so a mission has to be put in place through
 * it and not by writing to the state.
 */
#include "scoring/missions/MissionController.h"

#include "app/profile/Profile.h"
#include "core/app/PlatformConditioned.h"
#include "core/logs/Log.h"
#include "core/storage/SaveBatch.h"
#include "core/storage/SerializeExtensions.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "scoring/ScoringEvents.h"
#include "scoring/daily/DailyMissionController.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {
namespace {

Log& MissionLog() {
    static Log& log = []() -> Log& {
        Log& opened = *FirstUse<Log>("missions", Log::Options::Create_8KB());
        opened.SetWriteInstantly(false);
        return opened;
    }();
    return log;
}

}  // namespace

struct MissionController::State {
    std::shared_ptr<Mission> mission;
    bool completionEventInvoked = false;  ///< the mission was announced
    bool allowAutoCompletion = true;
};

MissionController::State& MissionController::Current() {
    static FirstUse<State> current;
    // Assign asks for Current() again while this initializer is still running, so the loading
    // relies on FirstUse handing out the state by then.
    return current.Get([](State&) {
        const MissionUserData data = MissionUserData::Load();
        Print(Format("loaded mission {0}; progress:\n{1}", data.CurrentMission(), GetJsonData(data.progress)));
        Assign(std::make_shared<Mission>(data));
    });
}

Mission& MissionController::CurrentMission() {
    return *Current().mission;
}
void MissionController::Actualize() {
    const Mission& mission = CurrentMission();
    // Names are compared, not places: the place is the same and only the mission found there may
    // differ. Endless missions are left as they are.
    if (!mission.IsEndless() && MissionSettings::Current().GetMission(mission.LevelData()).name != mission.Name())
        Assign(std::make_shared<Mission>(mission.ToUserData()));
}

DailyMissionController& MissionController::Daily() {
    static FirstUse<DailyMissionController> daily;
    return daily;
}

bool MissionController::AllowAutoCompletion() {
    return Current().allowAutoCompletion;
}

Event<Mission&>& MissionController::MissionAssigned() {
    static FirstUse<Event<Mission&>> assigned;
    return assigned;
}
Event<Mission&>& MissionController::MissionCompleted() {
    static FirstUse<Event<Mission&>> completed;
    return completed;
}
Event<Mission&>& MissionController::RewardGained() {
    static FirstUse<Event<Mission&>> gained;
    return gained;
}

void MissionController::CheckCompletion(const ScoreSystem::ScoreType& type, std::int64_t increase) {
    const State& state = Current();
    if (Log::EnableDevLogMode())
        Print(Format("Mission Controller: checking commpletion by type {0}; current status: {1}", type.ToString(),
                     state.completionEventInvoked ? "completed" : "active"));
    // Once the mission is announced, a type that could reset on leaving stops here for the daily
    // mission too; other types still reach both.
    if (state.completionEventInvoked && type.CouldResetOnLeave()) return;  // the ride itself has still been played
    const std::shared_ptr<Mission> mission = state.mission;  // it may be replaced by those who hear of a quest
    // The plain check reads the state afresh, so it looks at the new mission if a listener has
    // assigned one meanwhile.
    if (mission->TryCompleteQuest(type, increase)) CheckCompletion();
    Daily().CheckCompletion(type, increase);
}

void MissionController::CheckCompletion() {
    State& state = Current();
    // A mission that waits for permission stops at the second condition even with all quests done;
    // AllowCompleteCurrentMission sets the flag and comes here again.
    if (state.completionEventInvoked || !state.allowAutoCompletion || !state.mission->IsCompleted()) return;
    const std::shared_ptr<Mission> mission = state.mission;
    mission->OnCompletion();
    Print(Format("Completed mission num: {0}, name: {1}", mission->Number(), mission->Name()));
    state.completionEventInvoked = true;  // first, or a listener that counts something would announce it again
    MissionCompleted().Raise(*mission);
}

void MissionController::AllowCompleteCurrentMission() {
    // Changes the state and not the mission, so the permission lasts until the next Assign takes
    // over that mission's own value.
    Current().allowAutoCompletion = true;
    CheckCompletion();
}

void MissionController::SkipMission() {
    // Forces the quests, not the permission: a mission that must be allowed to end still waits in
    // CheckCompletion.
    CurrentMission().ForceComplete();
    CheckCompletion();
}

bool MissionController::TryGainRewardAndRecreateMission() {
    const State& state = Current();
    // Worked out before CompleteCurrentMission replaces the mission, so the result still speaks of
    // the one that was over. It doesn't ask whether the mission was announced.
    const bool isOver = state.allowAutoCompletion && state.mission->IsCompleted();
    if (isOver) {
        CompleteCurrentMission();
    } else if (state.completionEventInvoked) {
        Print("Mission status doesn't match!");
    }
    return isOver;
}

bool MissionController::TryGainRewardAndRecreateMission(std::function<void(Mission&)> callback,
                                                        const std::function<void()>& failureHandler) {
    // The subscription belongs to this call, so the callback doesn't hear of the missions that end
    // later.
    DisposableSet listening;
    listening.Add(RewardGained().Subscribe(std::move(callback)));
    if (TryGainRewardAndRecreateMission()) return true;
    if (failureHandler) {
        failureHandler();
    } else {
        Print("Mission Controller: failed attempt to gain mission reward (" + CurrentMission().Name() + ")");
    }
    return false;
}

void MissionController::CompleteCurrentMission() {
    const SaveBatch batch;  // the reward and the step to the next mission
    // An own pointer keeps the finished mission alive after Assign lets go of it. During
    // RewardGained it is still the current mission, so a listener that asks for CurrentMission
    // gets the one being paid.
    const std::shared_ptr<Mission> finished = Current().mission;
    auto next = finished->CompleteAndRecreate();
    EVENT::MISSION::COMPLETED(*finished).Log();
    RewardGained().Raise(*finished);
    Print("Gaining reward for completed mission");
    Assign(std::move(next));
    SaveCurrentData();
}

void MissionController::Assign(std::shared_ptr<Mission> assigned) {
    State& state = Current();
    // The local copy keeps this mission alive if a listener of MissionAssigned puts another in its
    // place.
    const std::shared_ptr<Mission> mission = state.mission = std::move(assigned);
    state.allowAutoCompletion = mission->AllowAutoCompletion();
    // Set before any event, so a listener that calls CheckCompletion doesn't announce a mission
    // that arrives done. Such a mission gets MissionAssigned first and MissionCompleted at the end
    // of this method.
    state.completionEventInvoked = state.allowAutoCompletion && mission->IsCompleted();
    const bool isDone = state.completionEventInvoked;
    if (isDone) mission->OnCompletion();  // by the running ride, which the next one must not undo
    MissionAssigned().Raise(*mission);
    Print(Format("Assigned new mission num: {0}, name: '{1}'", mission->Number(), mission->Name()));
    if (isDone) MissionCompleted().Raise(*mission);
}

void MissionController::OnGameOver(float lifetime) {
    CurrentMission().OnCrash(lifetime);
    SaveCurrentData();
    Daily().Flush();
}

void MissionController::OnRideEnded() {
    CurrentMission().OnRideEnded();
    SaveCurrentData();
}

void MissionController::SaveCurrentData() {
    MissionUserData::Save(CurrentMission().ToUserData());
    // The log was opened not to write instantly, so its lines are released along with each save.
    MissionLog().ReleaseAllInfo("missions");
}

void MissionController::DevOnlyAssign(int index) {
    if (PlatformConditioned::IsDevBuild() || Profile::HasAccess())
        Assign(std::make_shared<Mission>(SplitedInt32(index)));
}
void MissionController::DevOnlyComplete() {
    CompleteCurrentMission();
}

void MissionController::Print(const std::string& message) {
    MissionLog().AddText("[Missions]: " + message);
}

}  // namespace Vrumble
