/*
 * Ties a ride to the story's location and to what the loaded area holds. Entry notes the location,
 * the assignment of a car looks up the area's police, countdown and mission, and the start sets
 * the countdown going. A crash pauses the countdown, a revival resumes or restarts it, and the
 * game over stops it.
 */
#include "ride/modes/Story.h"

#include "engine/scene/Scenes.h"
#include "ride/GamemodeSettings.h"
#include "ride/StoryModeSettings.h"
#include "ride/modes/Survival.h"
#include "ride/modes/story/LocationTimer.h"
#include "ride/police/CopsSpawnerController.h"
#include "scoring/missions/MissionCompleter.h"
#include "vehicles/VehicleController.h"
#include "world/locations/Location.h"

namespace Vrumble {

DEFINE_TYPE(Story, BASES(GameMode))

bool Story::IsAvailable() {
    const GameMode* mode = GamemodeSettings::Current().GetCurrentMode();
    return StoryModeSettings::Current().HasRelevantLocation() &&
           (dynamic_cast<const Survival*>(mode) || dynamic_cast<const Story*>(mode));
}

// The running ride answers with the location noted at its entry, even if the settings have moved
// on since. A story mode that is chosen but not running answers from the settings.
Location* Story::RideLocation() {
    const auto* story = dynamic_cast<const Story*>(GamemodeSettings::Current().GetCurrentMode());
    if (!story) return nullptr;
    if (story == GameMode::Current()) return story->location;
    return StoryModeSettings::Current().HasRelevantLocation() ? StoryModeSettings::Current().GetCurrentLocation()
                                                              : nullptr;
}

void Story::Entry() {
    const StoryModeSettings& settings = StoryModeSettings::Current();
    if (settings.HasRelevantLocation()) location = settings.GetCurrentLocation();
}

void Story::OnPlayerAssigned() {
    const std::vector<CopsSpawnerController*> ambushes = Scenes::FindAll<CopsSpawnerController>();
    // Replaces the old list, so a second car doesn't enter the same spawners twice.
    copsSpawnerControllers.assign(ambushes.begin(), ambushes.end());
    locationTimer = Scenes::FindFirst<LocationTimer>();
    missionCompleter = Scenes::FindFirst<MissionCompleter>();
    for (CopsSpawnerController* ambush : copsSpawnerControllers) ambush->SetTaget(*CurrentPlayer());
}

void Story::OnStart() {
    if (!locationTimer) return;
    // Subscribed before the countdown starts, so that its end can't be missed.
    timerEnd.Add(locationTimer->TimerEnded().Subscribe([this](bool success) { OnTimerEnded(success); }));
    locationTimer->StartTimer();
}

void Story::OnTimerEnded(bool success) {
    // Running out of time counts as a crash. Reaching the target in time needs nothing here.
    if (!success && CurrentPlayer()) CurrentPlayer()->Crash(DamageSource::FromName("Timer"));
}

void Story::OnPlayerCrashed() {
    GameMode::OnPlayerCrashed();
    if (locationTimer && !locationTimer->IsEnded()) locationTimer->Pause();
}

void Story::OnPlayerRevived() {
    GameMode::OnPlayerRevived();
    if (!locationTimer) return;
    // After a timeout there is nothing left to resume, so the revived player gets the whole time
    // again. A countdown that the crash paused goes on with its remaining seconds.
    if (locationTimer->IsEnded()) {
        locationTimer->StartTimer();
    } else {
        locationTimer->Unpause();
    }
}

void Story::GameOver() {
    GameMode::GameOver();
    timerEnd.Clear();
    if (locationTimer) locationTimer->StopTimer();
}

}  // namespace Vrumble
