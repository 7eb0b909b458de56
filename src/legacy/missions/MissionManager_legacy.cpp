/*
 * Leads progress from the game to the active mission, and completed missions on to the award. A
 * mission that reaches its target calls Complete, which queues its index and moves missionIndex
 * on; OnFrame then shows the queue one by one, AwardSeconds apart. The completed mission stays the
 * active one until ReloadActiveMission replaces it, at the start and on GameEnd.
 */
#include "legacy/missions/MissionManager_legacy.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioSource.h"
#include "engine/time/Time.h"
#include "engine/ui/Text.h"
#include "legacy/Controller.h"
#include "legacy/KeptObject.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(MissionManager_legacy, BASES(Component) FIELDS(missions, missionIndex, biomeUnlocked, screen, animator,
                                                           awardSound, awardDescription, missionPopup))

namespace {

constexpr int MissionsInALevel = 5;
constexpr float AwardSeconds = 5;

constinit Handle<MissionManager_legacy> keptMissionManager;

}  // namespace

MissionManager_legacy* MissionManager_legacy::Instance() {
    return keptMissionManager;
}

void MissionManager_legacy::OnCreate() {
    KeepSingle(*this, keptMissionManager);
}

int MissionManager_legacy::GetMission(const std::string& name) const {
    // Counts down from the end, so the last of equal names is found, and a failed search ends at
    // -1, also for an empty list.
    int index = int(missions.size()) - 1;
    while (index >= 0 && missions[std::size_t(index)]->Name() != name) --index;
    return index;
}

void MissionManager_legacy::AddValue(Types type, int value) {
    if (activeMission && activeMission->Type() == type) activeMission->Add(value);
}

void MissionManager_legacy::SetValue(Types type, int value) {
    if (activeMission && activeMission->Type() == type) activeMission->Set(value);
}

void MissionManager_legacy::Complete() {
    // The old index is queued before it rises: at 4, the queue gets 4 and UnlockCar gets 5.
    completedQueue.push(missionIndex++);
    if (Controller* controller = Controller::Instance()) controller->UnlockCar(missionIndex);
}

void MissionManager_legacy::ReloadActiveMission() {
    // With an empty list, the modulo below would divide by zero.
    if (missions.empty()) return activeMission.reset();
    // The level rises with the constant and not with the list's length: of three missions, index 7
    // takes mission 7 % 3 = 1 at level 7 / 5 = 1.
    activeMission.emplace(*missions[std::size_t(missionIndex) % missions.size()], missionIndex / MissionsInALevel,
                          *this);
}

void MissionManager_legacy::ReloadMissions() {
    if (activeMission) activeMission->Reset();
}

void MissionManager_legacy::MissionPopupsUpdate() {
    missionPopup.popup->SetActive(activeMission.has_value());
    if (activeMission) missionPopup.missionDescription->SetText(activeMission->GetDescription());
    animator->SetBool("Hide", false);
}

void MissionManager_legacy::ShowMissions() {
    animator->SetBool("Hide", true);
}

void MissionManager_legacy::OnFrame() {
    screen->SetActive(Controller::Instance());
    if (missionShowing > 0) {
        missionShowing -= Time::Delta();
    } else if (!completedQueue.empty()) {
        const int completed = completedQueue.front();
        completedQueue.pop();
        ShowCompleted(completed);
    }
}

/// The game may have ended meanwhile and loaded the next mission, so the description is that of `id`.
void MissionManager_legacy::ShowCompleted(int id) {
    if (missions.empty()) return;
    missionShowing = AwardSeconds;
    awardSound->Play();
    animator->SetTrigger("Award");
    // A temporary mission, built from the same data and level, gives the target that was reached;
    // it takes no progress and leaves the active one alone.
    const Mission_legacy shown(*missions[std::size_t(id) % missions.size()], id / MissionsInALevel, *this);
    awardDescription->SetText(shown.GetDescription());
    if (Controller* controller = Controller::Instance()) controller->GameOver(true);
}

}  // namespace Vrumble::Legacy
