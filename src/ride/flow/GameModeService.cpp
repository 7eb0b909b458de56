/*
 * Runs the mode of a ride from the scene's creation to its disposal. `ChangeGamemode` makes a
 * private copy of a mode, then the display and the first-time tips that go with it; the car, its
 * crash, its revival and the end of the ride are passed on to that copy.
 * `LaunchGameWithCurrentMode` needs the mode to be set already, as it starts the copy and listens
 * for its end. The pause menu and the tips both stop the same global time scale, so the pause code
 * has to tell them apart.
 */
#include "ride/flow/GameModeService.h"

#include "carlogic/handlers/CarsInGameService.h"
#include "combat/DebugKeys.h"
#include "core/app/PlatformConditioned.h"
#include "core/base/WhileAlive.h"
#include "core/settings/ResourceLoader.h"
#include "core/sound/MusicManager.h"
#include "core/storage/SaveBatch.h"
#include "engine/time/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ride/GamemodeSettings.h"
#include "ride/modes/Story.h"
#include "ride/police/Pursuit.h"
#include "scoring/ScoreService.h"
#include "scoring/combo/VrumbleComboProvider.h"
#include "scoring/missions/MissionController.h"
#include "scoring/rating/RatingInitializer.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/navigation/NavInputHandler.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/LOG_UIEVENT.h"
#include "ui/ride/hud/WeaponPresenter.h"
#include "ui/ride/pause/PauseMenu.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageSettings.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/collectibles/CollectibleBucks.h"
#include "world/collectibles/CollectibleWealth.h"
#include "world/locations/Location.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;
using ScoreSystem::VrumbleComboProvider;

// Before the district, the police and the music, which ask for the mode or the place.
DEFINE_TYPE(GameModeService, BASES(DisposableBehaviour) FIELDS(uiArea, tutorialTipsContainer, pauseButton, pauseIcon,
                                                               menuIcon) CALLS(OnPauseButtonClicked) CREATION_ORDER(-2))

void GameModeService::OnCreate() {
    // Services that the scene object already has are kept; only missing ones are added.
    if (!Get<CarsInGameService>()) Owner().Add<CarsInGameService>();
    if (!Get<ScoreService>()) Owner().Add<ScoreService>();
    comboProvider = Get<VrumbleComboProvider>();
    if (!comboProvider) comboProvider = Owner().Add<VrumbleComboProvider>();
    HidePauseButton();
    // The callback holds a handle instead of a bare `this`, because it can be called after the
    // service is gone. Without a service or a location the list is empty.
    MusicManager::SetTrackList([ride = Handle<GameModeService>(this)] {
        const Location* location = ride ? Location::Current() : nullptr;
        return location ? location->Music() : std::vector<AssetReference>();
    });
    // Comes last, since building the display uses `comboProvider`.
    Initialize();
}

void GameModeService::Initialize() {
    MissionController::Actualize();
    // Without a next mode `gameMode` stays null, which is why the other methods check it.
    if (GameMode* mode = GamemodeSettings::Current().GetNextMode()) ChangeGamemode(*mode);
}

void GameModeService::OnDisposing() {
    if (GameMode* mode = gameMode) {
        mode->Exit();
        Destroy(mode);
    }
    Pursuit::ResetPoints();
}

bool GameModeService::AllowLocationsIconOnQuestCard() const {
    // Also true without a mode, since the cast of null gives null.
    return !dynamic_cast<Story*>(gameMode.Get());
}

void GameModeService::ChangeGamemode(GameMode& newMode) {
    // The old mode is told to exit while it still exists, and before the new one is set up.
    if (GameMode* mode = gameMode) {
        mode->Exit();
        Destroy(mode);
    }
    // The ride changes its own copy, so the mode that was passed in keeps its settings for later
    // rides.
    gameMode = Assets::Copy(newMode);
    // The order matters: the display is given a mode that is already set up, and the tips look at
    // the views of that display.
    gameMode->Init();
    CreateUI(*gameMode);
    InitTutorial();
    DamageSettings::Current().ActualizeDamageProfile(newMode.Name());
}

void GameModeService::CreateUI(GameMode& mode) {
    // Done before the early returns, so that a mode without a display doesn't keep showing the
    // previous one.
    DestroyCurrentUI();
    // The template is found by the type's name: a type named Story gives "Game Modes/UI/Story".
    // Where there is none, the dummy display is used.
    const SceneObject* source = ResourceLoader::LoadTemplate(UI_FOLDER_NAME + std::string(mode.GetType().name));
    if (!source) source = ResourceLoader::LoadTemplate(DUMMY_UI_PATH);
    if (!source || !uiArea) return;
    currentUI = Instantiate(*source, uiArea.Get())->Get<GameModeUI<>>();
    if (!currentUI) return;
    currentUI->Init(mode);
    if (RectTransform* area = currentUI->EmergingTextContainer()) comboProvider->InitArea(*area);
}

void GameModeService::DestroyCurrentUI() {
    if (currentUI) Destroy(&currentUI->Owner());
}

void GameModeService::InitTutorial() {
    if (!currentUI || !tutorialTipsContainer) return;
    // A tip comes when the player first sees what it is about, and never again.
    const auto showOnce = [this](const Stream<IView<>*>& sights, bool (*isDue)(), void (*setDue)(bool),
                                 void (GameModeUI<>::*show)(Transform&, std::function<void()>)) {
        // The flag is read once here, so a tip that has been seen costs no subscription.
        if (!isDue()) return;
        AddToThis(sights.First().Subscribe([this, setDue, show](IView<>*) {
            if (!currentUI) return;
            // Cleared before the tip is up, so a tip counts as seen even if the player never
            // closes it. Time then stands still until the tip calls back.
            setDue(false);
            Time::SetScale(0);
            (currentUI.Get()->*show)(*tutorialTipsContainer, [] { Time::SetScale(1); });
        }));
    };
    using Show = Tutorial::Flags::Show;
    using ViewExtensions::Showed_AsObservable;
    // The filter comes before `First`, so a weapon view that appears without a trigger doesn't use
    // up the one sight that brings the tip.
    if (auto* weapon = dynamic_cast<WeaponPresenter*>(currentUI->WeaponPresenter()))
        showOnce(Showed_AsObservable(*weapon).Where([weapon](IView<>*) { return weapon->HasTrigger(); }),
                 &Show::WeaponTip, &Show::SetWeaponTip, &GameModeUI<>::CreateAndShowWeaponTip);
    IView<>* powerup = currentUI->PowerUpButton();
    // Only where the player sets off power-ups by hand is there a button to explain.
    if (powerup && gameMode->PowerupActivationType() == ActivationType::Manually)
        showOnce(Showed_AsObservable(*powerup), &Show::PowerupTip, &Show::SetPowerupTip,
                 &GameModeUI<>::CreateAndShowPowerupTip);
}

// Called for the first car and again for each revived one; mode and display both move over to the
// new car.
void GameModeService::AssignPlayer(VehicleController& car) {
    currentCar = &car;
    if (gameMode) gameMode->AssignPlayer(car);
    if (currentUI) currentUI->OnPlayerAssigned(car);
    if (GameMode::IsPlaying()) ShowPauseButton();  // revived
}

void GameModeService::LaunchGameWithCurrentMode() {
    ShowPauseButton();
    // Subscribed before the check for a mode, so the back button works in a ride without one, too.
    AddToThis(NavInputHandler::ObserveEveryBackCommand().Subscribe([this](Unit) { HandleBackButton(); }));
    if (!gameMode) return;
    gameMode->Start();
    AddToThis(gameMode->OnGameOver().Subscribe([this] {
        if (pauseMenu) pauseMenu->SetUnpause();  // where the world goes on, a ride can end behind the menu
        HidePauseButton();
    }));
}

void GameModeService::OnPlayerCrashed() {
    HidePauseButton();
    if (currentUI) {
        ViewExtensions::Hide(currentUI->WeaponPresenter());
        ViewExtensions::Hide(currentUI->PowerUpButton());
    }
    if (gameMode) gameMode->OnPlayerCrashed();
}

void GameModeService::OnBeforePlayerRevived() {
    if (gameMode) gameMode->OnPlayerRevived();
}

void GameModeService::GameOver() {
    // The batch lasts until the method returns, so all the saving below falls into it. It needs
    // its name: a nameless temporary would end on this line.
    const SaveBatch batch;  // the ride's money and its points, also those in the ratings, and the quests
    CollectibleWealth::TransferWealthToPlayerAccount();
    // A car that is still whole rolls on, and is shown the money that it meets.
    AddToThis(CollectibleBucks::Collected().Subscribe(
        [](const WealthType&, std::int32_t) { CollectibleWealth::TransferWealthToPlayerAccount(); }));
    if (gameMode) gameMode->OnPlayerDefinitelyCrashed();
    MissionController::SaveCurrentData();
    if (RatingInitializer* ratings = RatingInitializer::Instance()) ratings->Save();
}

void GameModeService::OnFrame() {
    // The timer stands still while the player has no car in the game, so a wreck earns nothing for
    // surviving.
    if (!GameMode::IsPlaying() || !CarExtensions::IsInGame(VehicleRegistry::CurrentPlayer())) return;
    if (PlatformConditioned::IsDevBuild()) DebugKeys::ProcessDebugInput();
    timer += Time::Delta();
    if (timer < 1) return;
    // Subtracting keeps the remainder: 1.02 leaves 0.02 for the next second. A frame of 2.5
    // seconds gives one point now and leaves 1.5, which gives the next point a frame later.
    timer -= 1;
    Score::Achieve(ScoreType::Survive, 1);
}

void GameModeService::ShowPauseButton() {
    // Callers needn't check anything first: with the menu open, or without a car in the game, the
    // button stays as it is.
    if (!pauseButton || IsPaused() || !CarExtensions::IsInGame(currentCar)) return;
    pauseButton->Owner().SetActive(true);
    if (pauseIcon && gameMode && !gameMode->AllowPauseTime()) pauseIcon->SetSprite(menuIcon);
}
void GameModeService::HidePauseButton() {
    if (pauseButton) pauseButton->Owner().SetActive(false);
}

PauseMenu* GameModeService::PauseMenu() {
    // A menu that couldn't be loaded leaves the handle null, and the next call tries again.
    if (!pauseMenu) InitPauseMenu();
    return pauseMenu.Get();
}

void GameModeService::InitPauseMenu() {
    pauseMenu = SimpleWindow::LoadAndCreate<Vrumble::PauseMenu>(GetTransform());
    if (!pauseMenu) return;
    pauseMenu->SetPauseButton(pauseButton);
    pauseMenu->SetNeedHideLocations(!AllowLocationsIconOnQuestCard());

    // Decided once, when the menu is made, and captured by both handlers below, so that hiding
    // undoes just what showing did. No mode counts as one whose time can stop.
    const bool stopsTime = !gameMode || gameMode->AllowPauseTime();
    if (!stopsTime) pauseMenu->SetRideGoesOn();
    AddToThis(pauseMenu->Shown().Subscribe([this, stopsTime] {
        if (stopsTime) return Time::SetScale(0);
        // Time runs on for the others in such a mode, so only the player's engine stops.
        if (currentCar) currentCar->TurnOff();
    }));
    AddToThis(pauseMenu->Hided().Subscribe([this, stopsTime] {
        // In a mode that goes on, the car can be wrecked behind the menu.
        if (!CarExtensions::IsInGame(currentCar)) HidePauseButton();
        if (stopsTime) return Time::SetScale(1);
        // A wreck, or a car whose ride has ended meanwhile, must not be started by closing the
        // menu.
        if (GameMode::IsPlaying() && CarExtensions::IsInGame(currentCar)) currentCar->Launch();
    }));
}

bool GameModeService::IsPaused() const {
    // Looks at the handle and not at `PauseMenu()`, which would create the menu just to ask it.
    return pauseMenu && pauseMenu->IsPaused();
}

bool GameModeService::IsWaitingForTip() const {
    // Time is stopped either by the menu or by a tip, so a scale of 0 without an open menu means a
    // tip.
    return Time::Scale() == 0 && !IsPaused();
}

void GameModeService::OnPauseButtonClicked() {
    // Checked before `PauseMenu()` is called, so a refused click doesn't load the menu.
    const bool canPause = CarExtensions::IsInGame(currentCar) && !IsWaitingForTip();
    auto* menu = canPause ? PauseMenu() : nullptr;
    if (!menu) return;
    menu->SetPause();
    LOG_UIEVENT::CLICK("PauseMenu", "gameplay");
}

void GameModeService::HandleBackButton() {
    if (IsPaused()) return pauseMenu->SwichPauseState();  // the car may have been wrecked meanwhile
    // Unlike a click on the button, the back command can also arrive after the ride, so
    // `IsPlaying` is asked as well.
    if (!GameMode::IsPlaying() || !CarExtensions::IsInGame(currentCar) || IsWaitingForTip()) return;
    if (auto* menu = PauseMenu()) menu->SetPause();
}

}  // namespace Vrumble
