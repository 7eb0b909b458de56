/*
 * Opens the scenes and editors meant for developers, takes pictures of them and checks a few
 * results on the way. Each tour but the filming one begins with StartDeveloperScene, which has to
 * come before any lookup in the scene, as helpers such as TestedCar search what is loaded. A start
 * that leads elsewhere throws and ends the tour, while an ability that stays unused or an upgrade
 * that doesn't show is only logged, so that the remaining pictures are still taken.
 */
#include <string>
#include <utility>

#include "../Thumbs.h"
#include "Player.h"
#include "Sight.h"
#include "Tour.h"
#include "app/loading/LoadingService.h"
#include "app/start/DeveloperScenes.h"
#include "carlogic/cars/CarBehaviour.h"
#include "combat/pickups/PowerupSpawner.h"
#include "core/app/PlatformConditioned.h"
#include "core/names/Literals.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Money.h"
#include "engine/base/Error.h"
#include "engine/input/InputQueue.h"
#include "engine/input/Key.h"
#include "engine/math/Random.h"
#include "engine/platform/Console.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/TextField.h"
#include "legacy/cartest/SelectCarMenu.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/menu/older/CarSelectWindow.h"
#include "ui/ride/abilities/AbilityViewService.h"
#include "ui/ride/abilities/ButtonedAbilityView.h"
#include "vehicles/catalogue/upgrades/CarUpgradeProgression.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

namespace {

// The scene is asked for before the player gets a connection, so that the start itself leads
// there. Six seconds later its name must be that of the active scene.
void StartDeveloperScene(Player& player, const std::string& scene) {
    PlatformConditioned::OnDevObjAppears();
    DeveloperScenes::OpenAtStart(scene);
    player.SetConnected(true).Wait(6);
    if (Scenes::Active()->Name() != scene) throw InvalidOperationError("the start hasn't led to " + scene);
}

// Looked up at each call, because another choice in the menu changes the current car. Don't keep
// the reference across ChooseTestedCar.
CarBehaviour& TestedCar() {
    return *Scenes::FindFirst<SelectCarMenu>()->CurrentCar();
}

void ChooseTestedCar(Player& player, const std::string& model) {
    player.TapButton("Cars");
    // The limit of 20 keeps a model that isn't in the list from holding up the tour for good.
    for (int tries = 0; tries < 20 && TestedCar().ModelName() != model; ++tries) player.TapButton("Next");
    player.TapButton("Close");
}

// With no current view, or one of another type, the cast gives null and the answer is no.
bool IsAbilityReady() {
    const auto* view = dynamic_cast<ButtonedAbilityView*>(Scenes::FindFirst<AbilityViewService>()->CurrentView());
    return view && view->UseButton()->IsInteractable();
}

/// What they do would be taken for the ability.
void RemovePickups() {
    for (const PowerupSpawner* pickup : Scenes::FindAll<PowerupSpawner>()) Destroy(&pickup->Owner());
}

/// Each car uses its ability with the police at its heels.
void ShowOlderCars(Player& player) {
    StartDeveloperScene(player, "Car Test");
    player.Picture("car-test").TapButton("Cars").TapButton("Next").Wait(0.3).Picture("car-test-locked");
    player.TapButton("Unlock All").Wait(0.3).Picture("car-test-choice").TapButton("Select");

    // How long after the press each is best seen, in seconds.
    const std::pair<const char*, double> cars[] = {
        {"Juggernaut", 0.4}, {"Stag", 0.7},  {"Mamba", 1.6}, {"Vectorean", 0.6}, {"Loverboy", 0.5}, {"Brazzock", 0.6},
        {"Truckster", 0.85}, {"Muddy", 0.6}, {"Sandy", 0.5}, {"Molerat", 0.75},  {"Loo", 0.15}};
    for (const auto& [model, moment] : cars) {
        ChooseTestedCar(player, model);
        // Has to be repeated for each model, as the armor belongs to the hull of the car just
        // chosen. It keeps the police from wrecking the car before its picture.
        TestedCar().Hull().IncreaseArmor(10000);
        player.TapButton("Go");
        Thumbs thumbs;
        // Plays whole frames of 1/60 s, so 0.2 makes 12 of them. Pickups are removed on the first
        // frame and every tenth after it, since new ones may appear along the road.
        const auto drive = [&](double seconds) {
            for (int frame = 0; frame < seconds * 60; ++frame) {
                if (frame % 10 == 0) RemovePickups();
                thumbs.Think();
                player.Wait(1. / 60);
            }
        };
        // With its engine off the car lets the police catch up. After 2.8 s it waits up to 18
        // times 0.2 s more, 3.6 s, for the ability.
        TestedCar().TurnOff();
        drive(2.8);
        for (int tries = 0; tries < 18 && !IsAbilityReady(); ++tries) drive(0.2);
        TestedCar().Launch();
        // The ability has to be ready and the speed above 12 at the same moment. After 200 rounds,
        // or 40 s, the key is pressed anyway.
        for (int tries = 0; tries < 200 && !(IsAbilityReady() && TestedCar().GetOldEngine().Speed() > 12); ++tries)
            drive(0.2);
        player.Press(Key::Up);
        // A button that can still be pressed right after the key means that nothing was used.
        if (IsAbilityReady()) Console::Error(std::string(model) + " hasn't used its ability");
        drive(moment);
        player.Picture(std::string("ability-") + model).Wreck().Wait(1.2);
        // This compares pointers, not text. It holds for the first car because both come from the
        // same array element.
        if (model == cars[0].first) player.Picture("car-test-wrecked");
        Random::Shared() = Random(3);  // the same streets, in the same weather
        player.TapButton("Again").Wait(0.5);
    }
}

/// An upgrade that is bought there shows in the hull of the same car on the road.
void ShowOlderGarage(Player& player) {
    StartDeveloperScene(player, "Older Garage");
    Garage::OpenCar("Stag");
    Garage::AddBlueprints("Stag", 130);
    Money::Put(WealthType::Money::Bucks, 100);
    // The window was open before the car, blueprints and money were given, so it has to be told to
    // show them.
    Scenes::FindFirst<CarSelectWindow>()->Refresh();
    player.Wait(0.5).Picture("older-garage").TapButton("Stag").Wait(1).Picture("older-garage-upgrade");
    player.TapButton("Upgrade").Wait(0.5).TapButton("Take Car").Wait(1).Picture("older-garage-chosen");
    player.TapButton("Juggernaut").Wait(1).TapButton("Back").Wait(1);
    // The Juggernaut was only looked at, and going back must leave the Stag as the player's car.
    if (VehicleRegistry::CurrentPlayer()->ModelName() != "Stag") Console::Error("the chosen car isn't back");
    // The active scene is switched to itself, so that it is loaded again at the new 4:3 size.
    player.SetScreen(1280, 960)
        .SwitchTo(Scenes::Active()->Index())
        .Wait(1)
        .Press(Key::Escape)
        .Wait(5)
        .Picture("older-garage-4-3");

    LoadingService::Load("Car Test", false);
    player.Wait(4);
    // The expected value is read from the progression, so a change of the car's stats doesn't
    // break the check.
    const float wanted = CarUpgradeProgression::LoadStats("Stag")->At(2).integrity;
    if (TestedCar().ModelName() != "Stag" || TestedCar().Hull().Integrity() != wanted)
        Console::Error("the upgrade doesn't show in the hull");
}

// The editors are opened over a running test ride. Each is closed before the next one's button is
// tapped; only the mode editor, the last, stays open.
void ShowEditors(Player& player) {
    StartDeveloperScene(player, "Car Test");
    ChooseTestedCar(player, "Muddy");
    player.TapButton("Go").Wait(1.5).TapButton("Edit Sound").Wait(0.1).Picture("editor-sound").TapButton("Sound Close");
    player.TapButton("Edit Car").Picture("editor-car").Tap(0.4f, 0.5f).Press(Key::End).Picture("editor-car-end");
    player.TapButton("Car Save").Picture("editor-question").TapButton("Yes").TapButton("Car Save").TapButton("Yes");
    player.TapButton("Car Library").Picture("editor-library").TapButton("Library Close").TapButton("Car Cancel");
    player.TapButton("Edit Abilities")
        .TapButton("Next Ability")
        .Picture("editor-abilities")
        .TapButton("Ability Cancel");
    player.TapButton("Edit Mode").Picture("editor-mode");
}

void ShowMapBuilder(Player& player) {
    StartDeveloperScene(player, "Map Builder");
    player.Picture("map-builder");
}

void ShowTestScripts(Player& player) {
    StartDeveloperScene(player, "Test Scripts");
    player.Picture("test-scripts");
}

/// A ride with the frame rate, then without its display. Escape brings that back, and pauses.
void ShowFilming(Player& player) {
    Tutorial::Flags::Show::SetPowerupTip(false);  // they would stop the ride
    Tutorial::Flags::Show::SetWeaponTip(false);
    PlatformConditioned::OnDevObjAppears();
    player.SetConnected(true).Wait(6).SwitchTo(Literals::SCENE::SURVIVAL.index).Wait(2).TapButton("Go").Roam(3);
    player.Picture("filming-before").TapButton("Film").Roam(3);
    ScoreSystem::Score::GainVrumblePoints("prop", 40, false);
    player.Wait(0.3).Picture("filming").Press(Key::Escape).Wait(0.2).Picture("filming-after");
    // The button belongs to the pause, so finding it shows both that the display is back and that
    // the ride has stopped.
    if (!Sight::Await("Resume", [&] { player.Wait(1.0 / 60); }))
        throw InvalidOperationError("the display hasn't come back");
}

// As in the other tours, the name given here is independent of the constant's own.
const Tour filmingTour("filming", ShowFilming);
const Tour olderCarsTour("older-cars", ShowOlderCars);
const Tour olderGarageTour("older-garage", ShowOlderGarage);
const Tour editorsTour("editors", ShowEditors);
const Tour mapBuilderTour("map-builder", ShowMapBuilder);
const Tour testScriptsTour("test-scripts", ShowTestScripts);

}  // namespace

}  // namespace Vrumble
