/*
 * Plays whole rides in the story, chasing and zombie modes and leaves a row of pictures of them. A
 * tour sets up a profile, presses its way through the menu, checks the mode of the ride and lets a
 * HudFollower drive while FilmRide takes the pictures. The story and chasing tours then go through
 * the results into another ride; the zombie tour stops after filming. A wrong mode ends a tour
 * with an exception.
 */
#include "HudFollower.h"
#include "MenuSteps.h"
#include "Player.h"
#include "Tour.h"
#include "app/profile/Profile.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "ride/GameMode.h"
#include "ride/police/Pursuit.h"
#include "world/locations/LocationsSettings.h"

namespace {

void ExpectModeOfRide(const std::string& name) {
    if (Vrumble::GameMode::CurrentName() != name)
        throw Engine::InvalidOperationError("the ride is " + Vrumble::GameMode::CurrentName() + ", not " + name);
}

/// A film strip of the ride up to its end, or for so many seconds.
void FilmRide(Player& player, const std::string& name, int seconds, int secondsApart) {
    Vrumble::HudFollower driver;
    // With 200 and 4 the first picture falls on frame 240 and is named -004, and the last possible
    // one is -200. The loop never takes a -000, so callers that want the start take it themselves.
    // A ride that ends early leaves fewer pictures.
    for (int frame = 1; frame <= seconds * 60 && Vrumble::GameMode::IsPlaying(); ++frame) {
        driver.Think();
        player.Wait(1.0 / 60);
        if (frame % (secondsApart * 60) == 0) player.Picture(Engine::Format("{0}-{1:D3}", name, frame / 60));
    }
}

void WaitForRideScene(Player& player) {
    player.Wait(0.5);
    // At most 600 waits of three frames, about 30 seconds. After that the tour goes on, even if
    // loading hasn't ended.
    for (int i = 0; i < 600 && Engine::Scenes::FindFirst<Vrumble::LoadingService>(); ++i) player.Wait(0.05);
    player.Wait(0.3);
}

/// Through whatever rewards lie over the results, to the next ride.
void RideAgainFromResults(Player& player) {
    for (int i = 0; i < 60 && !Vrumble::Sight::Reach("Again"); ++i) {
        const char* button = Vrumble::Sight::Reach("Collect") ? "Collect"
                             : Vrumble::Sight::Reach("Next")  ? "Next"
                                                              : nullptr;
        if (button) Vrumble::PressInMenu(player, button);
        if (!button) player.Tap(0.5f, 0.5f).Wait(0.5);
    }
    player.Picture("results-" + std::to_string(Vrumble::MissionController::CurrentMission().Number()));
    // Fuel goes back to its default first, so that this ride doesn't depend on what the earlier
    // ones used up.
    Vrumble::Wealth::Total().GetFuel().SetDefaultValue();
    Vrumble::PressInMenu(player, "Again");
    WaitForRideScene(player);
}

void PlayStoryRides(Player& player) {
    Vrumble::BeginPastTutorial();
    Vrumble::WaitForMenuScene(player.SetConnected(true));
    Vrumble::PressInMenu(player, "Play");
    WaitForRideScene(player);
    // The mission number ends the loop, not the count of rides: a ride that leaves the mission
    // unfinished is played again under the same picture names, up to eight rides in all.
    for (int level = 0, rides = 0; level < 4 && rides < 8; ++rides) {
        const std::string name = "story-" + std::to_string(level + 1);
        ExpectModeOfRide("Story");
        player.Picture(name + "-000").TapButton("Go").Wait(0.2);
        FilmRide(player, name, 200, 4);
        RideAgainFromResults(player.Wait(2));
        level = Vrumble::MissionController::CurrentMission().Number();
    }
    // This also fails if the eight rides ran out while the story was still going on.
    ExpectModeOfRide("Survival");
}

/// Somebody with six missions behind them chooses the mode in the menu.
void GoInMode(Player& player, const std::string& mode, const std::string& location) {
    Vrumble::BeginPastTutorial(6);
    Vrumble::Profile::SetCurrentLocation(*Vrumble::LocationsSettings::Current().GetLocation(location));
    Vrumble::WaitForMenuScene(player.SetConnected(true));
    Vrumble::PressInMenu(player, "Modes");
    Vrumble::PressInMenu(player, mode);
    player.Picture("choice");
    for (const char* button : {"Select mode", "Play"}) Vrumble::PressInMenu(player, button);
    WaitForRideScene(player);
    player.TapButton("Go").Wait(0.3);
    ExpectModeOfRide(mode);
}

void PlayChasingRide(Player& player) {
    GoInMode(player, "Chasing", "Downtown");
    player.Picture("chasing-000").TapButton("Accept");
    FilmRide(player, "chasing", 220, 5);
    RideAgainFromResults(player.Wait(3));
}

void PlayZombieRide(Player& player) {
    GoInMode(player, "Zombie", "Suburb");
    FilmRide(player, "zombie-1", 20, 4);
    Vrumble::Pursuit::GainPoints(260);  // on to the bosses
    // FilmRide counts from zero again, and both stretches would have a picture -012, hence the
    // second name.
    FilmRide(player, "zombie-2", 21, 3);
}

const Tour storyTour("story", PlayStoryRides);
const Tour chasingTour("chasing", PlayChasingRide);
const Tour zombieTour("zombie", PlayZombieRide);

}  // namespace
