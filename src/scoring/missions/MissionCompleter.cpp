/*
 * Opens a place in the scene once the quests of the current mission are done. OnCreate activates
 * at once or listens until the last quest is completed; AllowCompleteMission then lets the
 * controller end the mission.
 */
#include "scoring/missions/MissionCompleter.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "scoring/missions/MissionController.h"

namespace Vrumble {

DEFINE_TYPE(MissionCompleter, BASES(DisposableBehaviour) FIELDS(trigger) CALLS(AllowCompleteMission))

void MissionCompleter::OnCreate() {
    if (trigger) {
        const auto* collider = trigger->Get<Collider>();
        targetPoint = collider ? collider->GetBounds().center : trigger->GetTransform().Position();
    }
    Mission& mission = MissionController::CurrentMission();
    if (mission.IsCompleted()) {
        Activate();
        return;
    }
    quests = mission.QuestCompleted.Subscribe([this, &mission](Mission::Quest&) {
        if (!mission.IsCompleted()) return;
        // Unsubscribes before activating, so a later quest event can't raise the event again.
        quests.Dispose();
        Activate();
    });
    AddToThis(quests);
}

bool MissionCompleter::IsActive() const {
    return trigger && trigger->IsActive();
}

void MissionCompleter::Activate() {
    if (trigger) trigger->SetActive(true);
    activated.Raise();
}

void MissionCompleter::AllowCompleteMission() {
    MissionController::AllowCompleteCurrentMission();
}

}  // namespace Vrumble
