/*
 * Leads from choosing a car to the ride and its end. OnStart sets the game mode and then starts
 * the car selection, whose updates replace the current car and hand it to the mode. LaunchCar
 * starts the ride with that car once, and its destruction brings up the game over screen.
 * Restarting loads the same scene again.
 */
#include "legacy/cartest/SelectCarMenu.h"

#include <utility>

#include "carlogic/cars/CarBehaviour.h"
#include "engine/base/Format.h"
#include "engine/input/Input.h"
#include "engine/input/Key.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SpriteImage.h"
#include "ride/GameMode.h"
#include "ride/flow/GameModeService.h"
#include "ride/police/EnemySpawner.h"
#include "ui/menu/older/CarCatalogueService.h"
#include "ui/menu/older/CarSelectService.h"
#include "vehicles/damage/DamageSource.h"

namespace Vrumble {

DEFINE_TYPE(SelectCarMenu,
            BASES(Component) FIELDS(mainScreen, gameOverScreen, spawner, gameModeService, mode, carSelectService,
                                    healthBar) CALLS(LaunchCar, SetMainScreenActive, RestartLevel))

CarBehaviour* SelectCarMenu::CurrentCar() const {
    return currentController;
}

void SelectCarMenu::OnCreate() {
    Own(carSelectService->CarUpdated().Subscribe([this](CarBehaviour& car) { OnCarUpdated(car); }));
    // Before the field hears of the key, and lets go of the keyboard.
    Own(Input::Updated().Subscribe([this] {
        // Decided at the press and kept until the next one, so holding Escape after leaving a text
        // field doesn't restart the level in a later frame.
        if (Input::WentDown(Key::Escape)) escapeLeavesField = Input::IsTextWanted();
    }));
}

void SelectCarMenu::OnStart() {
    if (gameModeService && mode) {
        gameModeService->ChangeGamemode(*mode);
        // Pickups act at once: the ability has the powerup button's place.
        gameModeService->GetGameMode()->SetData(
            Format(R"({{"powerupActivationType": {0}}})", int(ActivationType::Automatic)));
    }
    carSelectService->Init(CarCatalogueService(), [this] { SetMainScreenActive(true); });
}

void SelectCarMenu::OnDestroy() {
    // The time scale is global, so a changed one would outlast this menu.
    Time::SetScale(1);
}

void SelectCarMenu::OnCarUpdated(CarBehaviour& controller) {
    currentController = &controller;
    Own(controller.OnDestroyed().Subscribe([this](const DamageSource&) { ShowGameOverScreen(); }));
    if (gameModeService) gameModeService->AssignPlayer(controller);
}

void SelectCarMenu::LaunchCar() {
    // Without a car the exchange isn't reached, so an early call doesn't use up the one launch.
    if (!currentController || std::exchange(isLaunched, true)) return;
    CarCatalogueService::SelectCar(*currentController);
    if (gameModeService) gameModeService->LaunchGameWithCurrentMode();
    currentController->SetIgnition(true);
    if (spawner) spawner->Init(*currentController);
}

void SelectCarMenu::ShowGameOverScreen() {
    gameOverScreen->SetEnabled(true);
    if (spawner) spawner->StopSpawning();
    if (gameModeService) gameModeService->OnPlayerCrashed();
}

void SelectCarMenu::SetMainScreenActive(bool value) {
    mainScreen->SetActive(value);
}

void SelectCarMenu::RestartLevel() {
    Time::SetScale(1);
    // Loading the scene's own index builds it afresh, which also clears isLaunched and the chosen
    // car here.
    Scenes::Load(GetScene()->Index());
}

void SelectCarMenu::OnFrame() {
    if (currentController) healthBar->SetFillAmount(currentController->Hull().RelativeIntegrity());
    // IsDown holds for as long as the key is pressed, so the flag is needed in each of those
    // frames.
    if (Input::IsDown(Key::Escape) && !escapeLeavesField) RestartLevel();
}

}  // namespace Vrumble
