/*
 * Plays the main menu and the garage in four tours. Each uses BecomeGarageOwner to get a profile
 * with missions and money before it waits for the menu, and then presses buttons by name through
 * PressInMenu. PlayGarage follows one car from buying it to riding it and compares the ride with
 * what was saved. ShowMenuWindows and ShowSkinsWindow hand InEveryMenu a function that it calls in
 * a new menu for each language and shape of screen, and ShowUpgradedCars walks along the row of
 * cars.
 */
#include <functional>
#include <string>
#include <utility>

#include "MenuSteps.h"
#include "Player.h"
#include "Sight.h"
#include "Tour.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/abtests/AbGroup.h"
#include "app/loading/LoadingService.h"
#include "app/profile/Profile.h"
#include "core/names/Literals.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Vector2.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/platform/SystemLanguage.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/windows/SimpleWindow.h"
#include "ui/menu/MainMenuWindow.h"
#include "ui/menu/garage/GaragePresenter.h"
#include "ui/menu/garage/ShowroomCar.h"
#include "ui/menu/story/StoryModeWindow.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/locations/Location.h"

namespace Vrumble {
namespace {

/// Somebody who has five missions behind them, and money to spend.
void BecomeGarageOwner() {
    Profile::SetTutorialStep(int(Tutorial::Step::End));
    ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::VrumblePoints, 2500);
    for (int i = 0; i < 5; ++i) {
        // The order counts: the mission is completed, then allowed to count as completed, then
        // paid for and replaced by the next one, which the following round takes up. The total
        // wealth is told of each reward separately, by the index from 0 to 4.
        MissionController::CurrentMission().ForceComplete();
        MissionController::AllowCompleteCurrentMission();
        MissionController::TryGainRewardAndRecreateMission();
        Wealth::Total().OnGainedMissionReward(i);
    }
    Money::Put(WealthType::Money::Bucks, 18240);
    Money::Put(WealthType::Money::Gold, 320);
    Garage::SetBlueprints("Stag", 450);
    Garage::SetBlueprints("Juggernaut", 140);
}

void SwipeOneCar(Player& player) {
    // The finger goes from 0.7 of the width to 0.34 in six steps of 0.06, each a frame apart, so
    // that the game sees a movement and not a jump. On a screen 1280 wide that is from 896 to
    // about 435.
    const Vector2 start(float(Display::Width()) * 0.7f, float(Display::Height()) * 0.62f);
    InputQueue::BeginTouch(0, start);
    for (int step = 1; step <= 6; ++step) {
        player.Wait(1.0 / 60);
        InputQueue::MoveTouch(0, start - Vector2(float(Display::Width() * step) * 0.06f, 0));
    }
    // One more frame with the finger down, so that the last step is handled before the touch ends.
    player.Wait(1.0 / 60);
    InputQueue::EndTouch(0);
    player.Wait(0.1);
}

/// Buys Stag, upgrades and repaints it, chooses the suburb, and rides.
void PlayGarage(Player& player) {
    BecomeGarageOwner();
    WaitForMenuScene(player);
    player.Picture("menu");
    // Swipes 11 times at most and stops as soon as the car's name can be read on the screen.
    for (int i = 0; i < 11 && !Sight::Reads("Stag"); ++i) SwipeOneCar(player);
    player.Wait(0.5).Picture("locked");
    PressInMenu(player, "Buy");
    PressInMenu(player, "Workshop", 0.5);
    player.Picture("workshop");
    // Three upgrades, because the check at the end expects level 4.
    for (const char* button : {"Upgrade", "Upgrade", "Upgrade", "Next skin"}) PressInMenu(player, button, 0.1);
    player.Wait(0.3).Picture("skin-for-sale");
    for (const char* button : {"Take skin", "Back", "Level"}) PressInMenu(player, button);
    player.Picture("timeline");
    for (const char* button : {"Back", "Map", "Suburb"}) PressInMenu(player, button);
    player.Picture("places");
    for (const char* button : {"Select place", "Play"}) PressInMenu(player, button);
    // The ride is there once the player has a car and the loading service is gone. 600 waits of
    // 0.05 give it 30 seconds.
    for (int i = 0; i < 600 && (!VehicleRegistry::CurrentPlayer() || Scenes::FindFirst<LoadingService>()); ++i)
        player.Wait(0.05);
    player.Wait(0.3).Picture("ride");

    const VehicleController* car = VehicleRegistry::CurrentPlayer();
    // Asks Wealth::Load() and not Wealth::Total(), so that the check covers what was saved. The
    // car's data is copied, so it doesn't depend on how long the loaded wealth lives.
    const Garage::CarInfo saved = Wealth::Load()->GetGarage().Cars().at("Stag");
    const std::string ride = Format("{0} {1} in {2}; saved: {3} {4} {5}", car->ModelName(), car->View()->SkinName(),
                                    Location::Current()->Name(), Wealth::Load()->GetGarage().LastUsedCar(),
                                    saved.skinInfo.lastUsed, saved.level);
    // The first half describes the car on the road and the second the save, so one comparison
    // shows whether the two agree.
    if (ride != "Stag winter in Suburb; saved: Stag winter 4") Console::Error("the ride is " + ride);
}

/// `show` gets the ending for its pictures, in a new menu for each language and shape of screen.
void InEveryMenu(Player& player, const std::function<void(const std::string&)>& show) {
    BecomeGarageOwner();
    WaitForMenuScene(player);
    for (const auto& [language, code] : {std::pair(SystemLanguage::English, "en"), {SystemLanguage::Russian, "ru"}})
        for (const auto& [width, height] : {std::pair(1280, 720), {1600, 720}, {1280, 960}}) {
            player.SetLanguage(language).SetScreen(width, height);
            // The menu is loaded after the language and the size are set, so that it is built with
            // them. As each round starts with a new menu, `show` may leave its own in whatever
            // state it likes.
            Scenes::Load(Literals::SCENE::MENU.index);
            WaitForMenuScene(player);
            // Called six times, with endings like -en-1280x720.
            show(Format("-{0}-{1}x{2}", code, width, height));
        }
}

void ShowMenuWindows(Player& player) {
    // Throws, so the tour stops here instead of saving pictures of the wrong window.
    const auto require = [](bool holds, const std::string& what) {
        if (!holds) throw InvalidOperationError(what + " isn't on the screen");
    };
    InEveryMenu(player, [&](const std::string& ending) {
        const auto showAndLeave = [&](const std::string& window) {
            // If the main window is still in front, the press has opened nothing, and the picture
            // would show the menu under another name.
            require(NavigableWindow::Current() != NavigableWindow::Main(), window);
            player.Picture(window + ending);
            PressInMenu(player, "Back");
        };
        player.Picture("menu" + ending);
        // Each text serves both as the button to press and as the name of the picture.
        for (const char* button : {"Workshop", "Level", "Map", "Modes"}) {
            PressInMenu(player, button, 0.45);
            showAndLeave(button);
        }
        // This window is created directly beside the main one, with no button pressed, but it is
        // left by Back like the others.
        SimpleWindow::LoadAndCreate<StoryModeWindow>(*NavigableWindow::Main()->GetTransform().Parent())->Show();
        player.Wait(0.25);
        showAndLeave("story");
        PressInMenu(player, "Epic", 0.7);
        // Makes sure that the picture named "locked" really has a car in it that isn't open.
        require(!Scenes::FindFirst<GaragePresenter>()->CurrentCarIsOpen(), "a locked car");
        player.Picture("locked" + ending);
        PressInMenu(player, "My cars", 0.05);
    });
}

void ShowSkinsWindow(Player& player) {
    // Set before InEveryMenu loads its menus, so that all of them belong to this group.
    ABSeparator::SetGroup(ABTestNames::ab_009_casual, AbGroup(1));
    InEveryMenu(player, [&](const std::string& ending) {
        player.Picture("casual" + ending);
        PressInMenu(player, "Skins");
        player.Picture("skins" + ending);
    });
}

/// Every car with all its parts.
void ShowUpgradedCars(Player& player) {
    BecomeGarageOwner();
    Garage::UnlockAll();
    // Unlocks and levels are written before the wait for the menu, so that the garage can show
    // them from the start.
    for (const auto& [model, car] : VehicleCatalogue::PlayableVehicles()) Garage::SetLevel(model, 10);
    WaitForMenuScene(player);
    // Looked up after the wait, since the presenter comes with the menu's scene.
    auto& garage = *Scenes::FindFirst<GaragePresenter>();
    for (int i = 0; i < garage.Row().Count(); ++i) {
        // The picture comes before the press, so the first car is included. The press after the
        // last car has no picture.
        player.Picture(garage.CurrentCarInfo().ModelName());
        PressInMenu(player, "Next", 0.4);
    }
}

const Tour garageTour("garage", PlayGarage);
const Tour menuWindowsTour("menu-windows", ShowMenuWindows);
const Tour skinsWindowTour("menu-skins", ShowSkinsWindow);
const Tour upgradedCarsTour("menu-cars", ShowUpgradedCars);

}  // namespace

}  // namespace Vrumble
