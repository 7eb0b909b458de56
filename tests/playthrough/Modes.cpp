#include "HudFollower.h"
#include "Player.h"
#include "Tour.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "core/storage/CustomPrefs.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "ride/GamemodeSettings.h"
#include "ride/police/Pursuit.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "world/locations/LocationsSettings.h"

namespace {

/// A player just past the tutorial, who has seen its tips.
void BeginPastTutorial() {
    Vrumble::Profile::SetTutorialStep(int(Vrumble::TutorialSystem::TutorialStep::End));
    Vrumble::ScoreSystem::Score::Total().SetStats(Vrumble::ScoreSystem::ScoreType::Die, 2);
    for (const char* tip : {"Tutorial.WeaponTip", "Tutorial.PowerupTip"}) Vrumble::CustomPrefs::SetBool(tip, false);
}

void ExpectModeOfRide(const std::string& name) {
    if (Vrumble::GameMode::CurrentName() != name)
        throw Engine::InvalidOperationError("the ride is " + Vrumble::GameMode::CurrentName() + ", not " + name);
}

/// A film strip of the ride up to its end, or for so many seconds.
void FilmRide(Player& player, const std::string& name, int seconds, int secondsApart) {
    Vrumble::HudFollower driver;
    for (int frame = 1; frame <= seconds * 60 && Vrumble::GameMode::IsPlaying(); ++frame) {
        driver.Think();
        player.Wait(1.0 / 60);
        if (frame % (secondsApart * 60) == 0) player.Picture(Engine::Format("{0}-{1:D3}", name, frame / 60));
    }
}

void PlayStoryRides(Player& player) {
    BeginPastTutorial();
    player.SetConnected(true).Wait(6).SwitchTo(2).Wait(5);
    for (int level = 1; level <= 4; ++level) {
        const std::string name = "story-" + std::to_string(level);
        ExpectModeOfRide("Story");
        player.Picture(name + "-000").TapButton("Go").Wait(0.2);
        FilmRide(player, name, 150, 4);
        player.Wait(3).Picture(name + "-results").SwitchTo(2).Wait(5);
    }
    ExpectModeOfRide("Survival");
}

void GoInMode(Player& player, const std::string& mode, const std::string& location) {
    BeginPastTutorial();
    Vrumble::MissionUserData::Save(Vrumble::MissionUserData(Vrumble::SplitedInt32(6)));
    Vrumble::Profile::SetCurrentGamemode(*Vrumble::GamemodeSettings::Current().Find(mode));
    Vrumble::Profile::SetCurrentLocation(*Vrumble::LocationsSettings::Current().GetLocation(location));
    player.SetConnected(true).Wait(6).SwitchTo(2).Wait(5).TapButton("Go").Wait(0.3);
    ExpectModeOfRide(mode);
}

void PlayChasingRide(Player& player) {
    GoInMode(player, "Chasing", "Downtown");
    player.Picture("chasing-000").TapButton("Accept");
    FilmRide(player, "chasing", 220, 5);
    player.Wait(4).Picture("chasing-results");
}

void PlayZombieRide(Player& player) {
    GoInMode(player, "Zombie", "Suburb");
    FilmRide(player, "zombie-1", 20, 4);
    Vrumble::Pursuit::GainPoints(260);  // on to the bosses
    FilmRide(player, "zombie-2", 21, 3);
}

const Tour storyTour("story", PlayStoryRides);
const Tour chasingTour("chasing", PlayChasingRide);
const Tour zombieTour("zombie", PlayZombieRide);

}  // namespace
