/*
 * Plays the legacy game by taps and takes its pictures, in two tours. One goes from choosing a
 * language to a lost game, then empties the profile and progress in memory, loads the scene again
 * and checks what came back. The other writes straight into the save data to set up a game for
 * each season, zone, bonus and hazard. Both enter through OpenFirstGame and dodge with
 * DodgeChasers, and both work on the static state of SaveLoad and Controller, so the order of
 * their steps matters.
 */
#include <string>

#include "FirstGameThumb.h"
#include "Player.h"
#include "Tour.h"
#include "app/start/DeveloperScenes.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/scene/Scenes.h"
#include "legacy/Controller.h"
#include "legacy/bonuses/BonusManager.h"
#include "legacy/cars/AI.h"
#include "legacy/language/LanguageManager.h"
#include "legacy/missions/MissionManager_legacy.h"
#include "legacy/save/SaveLoad.h"
#include "legacy/world/Generator.h"

namespace Vrumble::Legacy {
namespace {

using FirstGameStates = Controller::GameStates;

// Throws instead of logging, so the tour ends at the first broken expectation: the steps after it
// build on the state that it checks.
void ExpectInFirstGame(bool holds, const std::string& what) {
    if (!holds) throw InvalidOperationError("The first game: expected " + what);
}

// The check after the wait guards the callers, which go on to dereference Controller::Instance().
void OpenFirstGame(Player& player) {
    DeveloperScenes::OpenAtStart("First Game");
    player.SetConnected(true).Wait(6);
    ExpectInFirstGame(Controller::Instance(), "its scene");
}

/// Dodges until the game is over, for so many seconds at most.
void DodgeChasers(Player& player, double seconds) {
    FirstGameThumb thumb;
    // The limit counts frames of a sixtieth of a second, so 30 seconds are 1800 rounds. The state
    // is read before each frame, and a game that is over already costs no time at all.
    for (int frame = 0; frame < seconds * 60 && Controller::GameState() == FirstGameStates::Game; ++frame) {
        thumb.Think();
        player.Wait(1.0 / 60);
    }
}

/// From the first run to the second, by presses alone.
void PlayFirstGame(Player& player) {
    OpenFirstGame(player);
    player.Picture("01-language").TapButton("Russian").Picture("02-start").Tap(0.5f, 0.6f).Wait(2).Picture("03-lesson");
    player.Tap(0.8f, 0.5f).Wait(2).Tap(0.2f, 0.5f).Wait(4.5).Picture("04-drift").Wait(17).Picture("05-chased");
    // Up to 100 waits of a tenth, ten seconds in all, as the end comes at no fixed moment. The
    // check below tells a real end from a wait that ran out.
    for (int tenth = 0; tenth < 100 && Controller::GameState() == FirstGameStates::Game; ++tenth) player.Wait(0.1);
    ExpectInFirstGame(Controller::GameState() == FirstGameStates::GameOver, "the tutorial's end");
    player.Wait(1.2).Picture("06-result").TapButton("Continue").Wait(0.5).Picture("07-mission");
    player.TapButton("Help").Picture("08-help").TapButton("Back");

    // Plays up to 15 games of 30 seconds at most and stops as soon as the progress holds the car
    // with index 1, which counts as a mission won.
    for (int game = 0; game < 15 && !SaveLoad::GetProgress().cars[1]; ++game) {
        player.Tap(0.5f, 0.6f);
        DodgeChasers(player, 30);
        player.Wait(1.2).Picture("09-end").TapButton("Continue").Wait(0.5);
    }
    ExpectInFirstGame(SaveLoad::GetProgress().cars[1], "a mission won");
    player.TapButton("Cars").TapButton("Next").TapButton("Next").Wait(1).Picture("10-locked-car");
    // Two steps forward and one back end on the car with index 1, the one that the second run must
    // still have selected.
    player.TapButton("Previous").Wait(1).Picture("11-second-car").TapButton("Select").Tap(0.5f, 0.6f);
    // Nothing steers in this game, which has 120 seconds to end in the crash that the check asks
    // for.
    for (int second = 0; second < 120 && Controller::GameState() == FirstGameStates::Game; ++second) player.Wait(1);
    ExpectInFirstGame(Car_old::Player()->IsCrashed(), "a game lost");
    player.Picture("12-lost");

    // Nothing of the first run is left but its files.
    const int highscore = SaveLoad::GetProfile().highscore, scene = Controller::Instance()->GetScene()->Index();
    // The high score and the scene's index are read before this line, because the resets below
    // wipe the profile that the score comes from.
    Scenes::CloseAll();
    SaveLoad::GetProfile() = {};
    SaveLoad::GetProgress() = {};
    Scenes::Load(scene);
    player.Wait(1).Picture("13-second-run");
    ExpectInFirstGame(LanguageManager::ReturnString("SCORE") == "Очки", "the language");
    // A score of 0 would match an emptied profile as well, so it must be above 0 for the
    // comparison to prove that the file was read.
    ExpectInFirstGame(highscore > 0 && SaveLoad::GetProfile().highscore == highscore, "the high score");
    ExpectInFirstGame(Controller::Instance()->CarIndex() == 1, "the second car");
}

/// A game that nothing ends, with chasers behind the car.
void StartFirstGameShow(Player& player, int car) {
    // Opens the indices 0 to 11, which covers the cars that the show asks for: 0, 3, 7 and 9.
    SaveLoad::GetProgress().cars.assign(12, true);
    SaveLoad::GetProgress().carIndex = car;
    // The car is chosen before the scene loads again, so that the new game can start with it.
    Scenes::Load(Controller::Instance()->GetScene()->Index());
    player.Wait(0.5).Tap(0.5f, 0.6f);
    Car_old::Player()->ShieldUp(100);
    MissionManager_legacy::Instance()->ReloadMissions();
    player.Wait(1);
    // ToWorld reckons from the car's own axes: 7 to either side and 12 behind, whichever way the
    // car faces.
    for (const float x : {-7.f, 7.f}) {
        const Vector3 place = Car_old::Player()->GetTransform().ToWorld({x, 0.1f, -12});
        Instantiate(*Assets::Load<SceneObject>("Prefabs/First Game/Chasers/Patrol"), Placement(place))
            ->Get<AI>()
            ->Init(0, Car_old::Player());
    }
}

void FilmFirstGame(Player& player, const std::string& name, double secondsApart) {
    for (int picture = 1; picture <= 3; ++picture) {
        // The game goes on between the pictures. If it's over, DodgeChasers returns at once and
        // the next picture follows without a pause.
        DodgeChasers(player, secondsApart);
        player.Picture(Format("{0}-{1}", name, picture));
    }
}

/// Every zone, season, bonus and hazard, and the armed cars.
void ShowFirstGame(Player& player) {
    using PowerupSystem::BonusManager;
    // Saved before the scene opens, so that the file holds the flag by the time that the scene
    // loads.
    SaveLoad::GetProfile().first = false;
    SaveLoad::SaveProfile();
    OpenFirstGame(player);

    for (const auto& [season, name] : {std::pair(Generator::Seasons::Winter, "winter"),
                                       {Generator::Seasons::Fall, "fall"},
                                       {Generator::Seasons::Default, "main"}}) {
        // The season isn't set here but read after each start, so the whole show starts again
        // until the wanted one turns up.
        do StartFirstGameShow(player, 3);
        while (Generator::Season() != season);
        FilmFirstGame(player, std::string("zone-") + name, 3);
    }
    for (const auto& [zone, car, name] : {std::tuple(2, 7, "zone-graveyard"), {1, 9, "zone-desert"}}) {
        // The zone has to be in the profile before StartFirstGameShow loads the scene.
        SaveLoad::GetProfile().selectedZone = zone;
        StartFirstGameShow(player, car);
        FilmFirstGame(player, name, 3);
    }
    // Goes through the bonuses by number, from 0 to BonusCount - 1, with a new game for each, so
    // that one bonus doesn't show in the pictures of the next.
    for (int bonus = 0; bonus < BonusManager::BonusCount; ++bonus) {
        StartFirstGameShow(player, 0);
        BonusManager::Instance()->ActivateBonus(BonusManager::BonusTypes(bonus));
        FilmFirstGame(player, Format("bonus-{0}", BonusManager::BonusTypes(bonus)), 0.45);
    }
    for (const std::string hazard : {"Turret", "Balls", "RoadBlock", "Stopping", "Quicksand", "Paint", "Spikes"}) {
        StartFirstGameShow(player, 0);
        // A turret or a roadblock goes 12 to the side and 36 ahead; the others lie straight in the
        // car's way, 14 ahead.
        const bool stands = hazard == "Turret" || hazard == "RoadBlock";
        const Vector3 place = Car_old::Player()->GetTransform().ToWorld({stands ? 12.f : 0.f, 0, stands ? 36.f : 14.f});
        Instantiate(*Assets::Load<SceneObject>("Prefabs/First Game/Hazards/" + hazard), Placement(place));
        // The first wait is 0.4 seconds and the other three are 0.9, so the pictures come after
        // 0.4, 1.3, 2.2 and 3.1 seconds. The tenths in their names are close to that, not exact.
        for (const int tenths : {4, 12, 22, 32})
            player.Wait(tenths == 4 ? 0.4 : 0.9).Picture(Format("hazard-{0}-{1:D2}", hazard, tenths));
    }
}

// No code uses these objects by their C++ names: main looks a tour up in Tour::All() by the text
// given here.
const Tour firstGameTour("first-game", PlayFirstGame);
const Tour firstGameShowTour("first-game-show", ShowFirstGame);

}  // namespace
}  // namespace Vrumble::Legacy
