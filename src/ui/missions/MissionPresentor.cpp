/*
 * Works out which missions can be browsed and hands the chosen one to the window. A newly assigned
 * mission sets the range and the index, and the buttons move through it by way of ShowMissionAt.
 * That method picks where the mission's data comes from: the live mission, its successor, or one
 * built from a number.
 */
#include "ui/missions/MissionPresentor.h"

#include <algorithm>
#include <cstdint>

#include "core/app/PlatformConditioned.h"
#include "core/values/SplitedInt32.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Button.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionSettings.h"
#include "ui/missions/MissionWindow.h"

namespace Vrumble {

DEFINE_TYPE(MissionPresentor,
            BASES(DisposableBehaviour) FIELDS(window, prevButton, nextButton, enableDevView) CALLS(SetCurrentAsActual))

void MissionPresentor::OnCreate() {
    AddToThis(prevButton->Clicked().Add([this] { ShowPrevMission(); }));
    AddToThis(nextButton->Clicked().Add([this] { ShowNextMission(); }));
    AddToThis(MissionController::MissionAssigned().Subscribe([this](Mission& mission) { OnMissionAssigned(mission); }));
    // Sets the range for the mission that was assigned before this object began to listen.
    OnMissionAssigned(MissionController::CurrentMission());
}

bool MissionPresentor::IsDevView() const {
    return enableDevView && PlatformConditioned::IsDevBuild();
}

void MissionPresentor::OnMissionAssigned(const Mission& mission) {
    const int number = mission.Number();
    minAvailableIndex = IsDevView() ? 0 : number;
    // On mission 4 a player can see 4 and 5. A developer starts at 0 and goes up to the last one
    // in the settings, or to the current number if that is higher.
    maxAvailableIndex = IsDevView() ? std::max(MissionSettings::Current().MissionsCount() - 1, number) : number + 1;
    // The limits must be set before this, as the index is clamped to them.
    SetCurrentIndex(number);
}

void MissionPresentor::SetCurrentIndex(int value) {
    // A button is hidden at its end of the range, so a click can't lead past it.
    prevButton->Owner().SetActive(minAvailableIndex < value);
    nextButton->Owner().SetActive(value < maxAvailableIndex);
    currentIndex = std::clamp(value, minAvailableIndex, maxAvailableIndex);
}

void MissionPresentor::ShowMissionAt(int index) {
    SetCurrentIndex(index);
    const Mission& actual = MissionController::CurrentMission();
    // Uses the clamped currentIndex from here on, not the index that was asked for.
    if (currentIndex == actual.Number()) {
        window->DisplayMission(actual);
    } else if (currentIndex == actual.Number() + 1) {
        window->DisplayMission(*actual.CompleteAndRecreate());  // endless missions share their number
    } else {
        // Reached only in the developers' view, since a player's range ends at the next number.
        window->DisplayMission(Mission(SplitedInt32(std::int16_t(currentIndex), 0)));
    }
    // For a player the next mission is shown as locked.
    window->SetState(IsDevView() || currentIndex == actual.Number());
}

void MissionPresentor::SetViewToCurrent() {
    ShowMissionAt(MissionController::CurrentMission().Number());
}

void MissionPresentor::SetCurrentAsActual() {
    MissionController::DevOnlyAssign(currentIndex);
}

}  // namespace Vrumble
