/*
 * Plays the start of the game as a new player would. PlayFirstMinutes lets a Newcomer act once a
 * frame until the third ride begins, while one callback takes pictures of what is pressed and
 * another counts the rides. ShowComic waits for the comic's button and checks where it leads. Both
 * set an A/B group and the language before time passes, and both report a mismatch to the console
 * and go on.
 */
#include <string>

#include "Newcomer.h"
#include "Player.h"
#include "Tour.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/abtests/AbGroup.h"
#include "app/loading/LoadingService.h"
#include "economy/display/RewardShower.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Money.h"
#include "engine/base/Format.h"
#include "engine/events/Disposable.h"
#include "engine/platform/Console.h"
#include "engine/platform/SystemLanguage.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "ride/GameMode.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/ride/tutorial/TutorialController.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {
namespace {

/// From the first start to the third ride, with a picture of each thing that the screen asks for.
void PlayFirstMinutes(Player& player, SystemLanguage language) {
    ABSeparator::SetGroup(ABTestNames::ab_005_tutorial, AbGroup(0, true));  // the server decides
    player.SetLanguage(language);

    int pictures = 0, rides = 0;
    // The number grows with each picture, whoever asks for it, so the files sort in the order of
    // play: 01-, 02- and so on.
    const auto picture = [&](const std::string& name) { player.Picture(Format("{0:D2}-{1}", ++pictures, name)); };
    Newcomer newcomer;
    newcomer.onPress = [&](const std::string& button) {
        // Before the first ride, a press gets a picture if time stands still, no tutorial course
        // is in the scene or a reward is being shown.
        if (rides == 0 && (Time::Scale() == 0 || !Scenes::FindFirst<TutorialController>() || RewardShower::IsBusy()))
            picture(button);
    };
    // The handler refers to the locals above, so its subscription is kept in a set that is
    // destroyed before them.
    DisposableSet listening;
    listening.Add(GameMode::OnGameModeStarted().Subscribe([&](GameMode&) {
        if (++rides > 1) return;
        const std::string state =
            Format("{0}, level {1}, {2} gold, {3} bucks", Tutorial::CurrentStep(),
                   Garage::GetCurrentLevel("Juggernaut"), Money::Get(WealthType::Money::Gold), Money::CurrentBucks());
        // One text holds the whole state, so a single wrong value is reported along with all the
        // others.
        if (state != "End, level 2, 25 gold, 250 bucks") Console::Error("before the first ride: " + state);
    }));

    // 6 * 60 * 60 frames of a sixtieth are 21600, or six minutes, in which the third ride must
    // begin.
    for (int frame = 1; frame < 6 * 60 * 60 && rides < 3; ++frame) {
        newcomer.Act();
        player.Wait(1.0 / 60);
        if (rides == 0 && frame % 360 == 0 && Scenes::FindFirst<TutorialController>()) picture("course");
        // A newcomer's rides are short.
        if (GameMode::IsPlaying() && frame % 300 == 0 && CarExtensions::IsInGame(VehicleRegistry::CurrentPlayer()))
            player.Wreck();
    }
    picture("last");
    if (rides < 3) Console::Error(Format("the newcomer got to {0} rides", rides));
}

void ShowComic(Player& player, SystemLanguage language) {
    ABSeparator::SetGroup(ABTestNames::ab_002_comics, AbGroup(1));
    player.SetLanguage(language);
    // Waits 30 seconds at most, 600 times 0.05, for the button to come within reach.
    for (int i = 0; i < 600 && !Sight::Reach("Drive off"); ++i) player.Wait(0.05);
    player.Wait(0.1).Picture("comic").TapButton("Drive off").Wait(0.5).Picture("after");
    if (Tutorial::CurrentStep() != Tutorial::Step::Handling || Scenes::FindFirst<LoadingService>())
        Console::Error("the comic doesn't lead into the ride");
}

const Tour firstMinutesTour("first-minutes", [](Player& player) { PlayFirstMinutes(player, SystemLanguage::English); });
const Tour firstMinutesRuTour("first-minutes-ru",
                              [](Player& player) { PlayFirstMinutes(player, SystemLanguage::Russian); });
const Tour comicTour("comic", [](Player& player) { ShowComic(player, SystemLanguage::English); });
const Tour comicRuTour("comic-ru", [](Player& player) { ShowComic(player, SystemLanguage::Russian); });

}  // namespace

}  // namespace Vrumble
