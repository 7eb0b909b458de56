/*
 * Leads a ride through its stages: Waiting until Go, Riding, Crashed while a revival is open, and
 * Over. `OnStart` connects the buttons and events and creates the car, `StartRide` sets it going,
 * and a crash, a completed mission or the mode's own end all come together in `EndRide`, which
 * leads on to the results. Delayed steps and callbacks can arrive late, so many handlers check
 * `stage` before they act. `GameModeService` handles mode and pauses, while this class owns the
 * order of events, the police, the offers and the fuel.
 */
#include "ride/flow/GameService.h"

#include <algorithm>
#include <optional>

#include "app/abtests/AbWrappers.h"
#include "app/adverts/Ads.h"
#include "app/analytics/Events.h"
#include "app/online/Networker.h"
#include "app/performance/FPSSetter.h"
#include "app/ride/RideState.h"
#include "carlogic/Rider.h"
#include "combat/powerups/Ghost.h"
#include "core/assets/AddressableHelper.h"
#include "core/base/WhileAlive.h"
#include "core/commands/GlobalCommands.h"
#include "core/localization/Localizer.h"
#include "core/logs/Log.h"
#include "core/names/Literals.h"
#include "core/sound/MusicManager.h"
#include "economy/garage/Garage.h"
#include "economy/offers/OfferConditions.h"
#include "economy/offers/OfferSettings.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/physics/Body.h"
#include "engine/platform/Application.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "ride/PlayerCar.h"
#include "ride/PlayerCrash.h"
#include "ride/flow/GameModeService.h"
#include "ride/flow/GameOverWindow.h"
#include "ride/modes/Deathmatch.h"
#include "ride/modes/Story.h"
#include "ride/police/EnemySpawner.h"
#include "scoring/missions/MissionController.h"
#include "scoring/quests/QuestUserData.h"
#include "scoring/rating/RatingInitializer.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/showables/Showable.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/missions/MissionWindow.h"
#include "ui/ride/end/EndgameWindows.h"
#include "ui/ride/end/ReviveWindow.h"
#include "ui/ride/end/StatsScreen.h"
#include "ui/ride/pause/PauseMenu.h"
#include "ui/ride/tutorial/HandlingHint.h"
#include "ui/shop/fuel/RefuelWindow.h"
#include "ui/shop/offers/OfferWindow.h"
#include "ui/widgets/FuelPresentor.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/registry/VehicleMessages.h"
#include "world/map/CellExtensions.h"
#include "world/map/MapGenerator.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {

DEFINE_TYPE(GameService, BASES(DisposableBehaviour)
                             FIELDS(spawner, gameModeService, carInitableServices, bigCanvas, goButton, homeButton,
                                    waitScreen, gameScreen, questWindow, endgameWindows, gameOverWindow,
                                    refuelWindowParent, tutorialHints, tutorialParent, onetimeOfferView)
                                 CALLS(OnGoClicked, OnHomeButtonClick, OnNextButtonClick, Restart, PlayerFire,
                                       OpenDiscordLink, ShowInstantOffer, ShowRefuelWindow))

namespace {

// Seconds of game time.
constexpr double FromCrashToWindows = 0.5;
constexpr double FromRefusalToResults = 1;

constexpr float RevivalHeight = 2;  ///< m above the wreck

// The timer is bound to the service's lifetime, which is what lets the callback hold a plain
// reference. A change of stage doesn't cancel it, so a step that depends on the stage has to check
// it.
void After(double seconds, GameService& service, void (GameService::*step)()) {
    service.AddToThis(Streams::Timer(seconds).Subscribe([&service, step](Unit) { (service.*step)(); }));
}

/// Along a street, where there is one, and as near as possible to where the wreck points.
Quaternion HeadingFrom(const Transform& wreck) {
    const Roadmap* roads = Roadmap::Current();
    const Cell here = Map::Position2Cell(wreck.Position());
    const Vector3 ahead = wreck.Forward();
    std::optional<Vector3> best;
    // The largest dot product wins. For a wreck pointing to (0.6, 0, 0.8) and ways of equal length
    // along x and z, z wins with 0.8 against 0.6; if there is no road that way, x is taken.
    for (const Cell way : Cell::AllDirections) {
        const Vector3 direction = CellExtensions::Position(way);
        // Without a roadmap all directions count as roads.
        if (roads && !roads->IsRoad(here + way)) continue;
        if (!best || Dot(direction, ahead) > Dot(*best, ahead)) best = direction;
    }
    // With no road next to the wreck the car gets the default rotation.
    return best ? Quaternion::LookRotation(*best) : Quaternion();
}

void WithMusic(void (MusicManager::*change)()) {
    if (MusicManager* music = MusicManager::Instance()) (music->*change)();
}

}  // namespace

Event<>& GameService::OnShowGameover() {
    return RideState::ResultsShown();
}

bool GameService::MissionCompleted() const {
    return MissionController::CurrentMission().IsCompleted();
}

Transform& GameService::OfferParent() const {
    return bigCanvas->GetTransform();
}

// ---- Before Go

void GameService::OnCreate() {
    Time::SetScale(1);  // the last ride may have ended in a pause
}

void GameService::OnDisposing() {
    Time::SetScale(1);
}

void GameService::OnStart() {
    if (RatingInitializer* ratings = RatingInitializer::Instance()) ratings->InitRating();
    ShowMission();
    // The click is answered after a fade, and `WhileAlive` drops the call if the service is gone
    // by then.
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(goButton, WhileAlive(*this, &GameService::OnGoClicked)));
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(homeButton, WhileAlive(*this, &GameService::OnHomeButtonClick)));
    AddToThis(MissionController::MissionCompleted().Subscribe([this](Mission&) { OnMissionCompleted(); }));
    // Has to be connected before the window is shown, because `GameOverWindow::Show` raises this
    // event itself.
    if (gameOverWindow) AddToThis(gameOverWindow->ContinueClicked().Subscribe([this] { OnGameOverScreenTaped(); }));
    AddToThis(FuelPresentor::RefuelButtonClicked().Subscribe([this] { ShowRefuelWindow(); }));
    AddToThis(Application::FocusChanged().Subscribe([this](bool hasFocus) { OnFocusChanged(hasFocus); }));

    // The car stands in the district before Go already, but isn't launched until `StartRide`.
    CreatePlayerCar({MapGenerator::SpawnPosition(), MapGenerator::SpawnRotation()});
    if (Tutorial::Flags::Show::HandlingHint()) LoadHandlingHint();
}

/// Whatever has thrown the car out of the district, the ride has to end.
void GameService::OnFrame() {
    constexpr float Abyss = -10;  // m
    // Limited to Riding, so the crash isn't repeated in each frame of the fall: the crash handler
    // moves the stage on.
    if (stage == Stage::Riding && currentCar && currentCar->GetTransform().Position().y < Abyss)
        currentCar->Crash(DamageSource::FromName("fall"));
}

void GameService::ShowMission() {
    if (!questWindow) return;
    questWindow->SetNeedHideLocations(!gameModeService->AllowLocationsIconOnQuestCard());
    questWindow->DisplayMission(MissionController::CurrentMission());
}

// Used for the first car and for a revived one. Everything that follows the player is pointed at
// the new car here, so a service that needs the car belongs in `carInitableServices` or in this
// method.
void GameService::CreatePlayerCar(const Placement& place) {
    VehicleController& car = PlayerCar::CreatePlayer(place);
    RiderExtensions::CreateRider(
        car, DriveInputSources::PlayerInput);  // beside the catalogue's: the car goes on when one of them lets go
    // Set before the others are told, so that whatever they set off already finds the new car.
    currentCar = &car;
    VehicleMessages::RegisterPlayer(car);
    AddToThis(car.Crashed().Subscribe([this](const DamageSource&) { OnPlayerCarDestroyed(); }));
    gameModeService->AssignPlayer(car);
    for (CarInitableBehaviourService* service : carInitableServices)
        if (service) service->Init(car);
}

void GameService::OnGoClicked() {
    if (stage != Stage::Waiting) return;
    FPSSetter::Apply();
    // The fuel is spent before anything starts. When it doesn't suffice, the stage stays Waiting,
    // and Go can be pressed again after refuelling.
    if (!Wealth::Total().GetFuel().TrySpendForRide()) return OnNotEnoughFuel();
    // Only a player with at least one death on record gets the ad. The ride starts whatever the
    // ad's result is.
    if (AbWrappers::fuel_vs_interstitial::InterstitialOnRideStart() &&
        ScoreSystem::Score::GetTotal(ScoreSystem::ScoreType::Die) > 0)
        return Ads::ShowInterstitial([this](ShowResult) { StartRide(); }, "game");
    StartRide();
}

void GameService::StartRide() {
    if (gameScreen) gameScreen->SetActive(true);
    if (waitScreen) waitScreen->SetActive(false);
    // Set before the launch, because crashes and the fall check count only in this stage.
    stage = Stage::Riding;
    rideBasedAd.OnGameStart();
    LaunchCar();
    Log::Console("Game Service: car launched");
    // Subscribed before the mode is started below, so that an end raised during the start is
    // heard, too.
    if (GameMode* mode = gameModeService->GetGameMode())
        AddToThis(mode->OnGameOver().Subscribe([this] { OnModeOver(); }));
    gameModeService->LaunchGameWithCurrentMode();
    WithMusic(&MusicManager::OnGoButtonClicked);
}

// Shared by the start and by a revival, so it holds only what a new car needs again. The mode
// isn't started here, or a revival would start it twice.
void GameService::LaunchCar() {
    currentCar->Launch();
    if (gameModeService->IsPaused()) currentCar->TurnOff();  // revived behind the menu of a match that goes on
    // During the handling lesson the police are held back, and `OnHandlingLearned` sends them
    // later. On a revival this call starts them again after `StopRide` had stopped them.
    if (!teachesHandling) spawner->Init(*currentCar);
    Powerup::TryActivateStartPowerup();
}

// ---- The first lesson

void GameService::LoadHandlingHint() {
    // Without a hint to load, `teachesHandling` stays false and the police come at launch as
    // usual.
    if (!tutorialHints.IsSet()) return;
    // Set before the loading begins, as the player may press Go before the hint has arrived.
    teachesHandling = true;
    const std::function<void(SceneObject*)> start = WhileAlive(*this, &GameService::StartHandlingHint);
    AddressableHelper::LoadAssetAsync(tutorialHints, start);
}

void GameService::StartHandlingHint(const SceneObject* source) {
    SceneObject* window = source ? Instantiate(*source, tutorialParent.Get()) : nullptr;
    auto* hint = window ? window->Get<TutorialSystem::HandlingHint>() : nullptr;
    if (!hint) return OnHandlingLearned();  // nobody else would ever send the police
    // Starts hidden; the hint brings up its messages later.
    ViewExtensions::Hide(window->Get<IView<>>());
    AddToThis(hint->MessageShowed().Subscribe([this] {
        if (currentCar) currentCar->TurnOff();
        gameModeService->HidePauseButton();
    }));
    AddToThis(hint->ContinueButtonClicked().Subscribe([this] {
        // The car may have been wrecked while the message was up, and then it must not start
        // again.
        if (CarExtensions::IsInGame(currentCar)) currentCar->Launch();
        gameModeService->ShowPauseButton();
    }));
    AddToThis(hint->AllHintsDeactivated().Subscribe([this] { OnHandlingLearned(); }));
}

void GameService::OnHandlingLearned() {
    // The exchange lets this pass only once, however often the hint reports its end.
    if (!std::exchange(teachesHandling, false)) return;
    // Before Go or after a crash nothing is sent from here: with the flag now false, the next
    // `LaunchCar` does it.
    if (stage == Stage::Riding) spawner->Init(*currentCar);
}

// ---- Crashes

void GameService::OnPlayerCarDestroyed() {
    // A car that rolls on after the ride's end can still crash, but that no longer changes
    // anything.
    if (stage != Stage::Riding) return;
    stage = Stage::Crashed;
    StopRide();
    Log::Console(Format("IS REVIVE AVAILABLE: {0}", ReviveWindow::IsAvailable()));
    // The mode may end the ride during this half second; `OfferRevival` then finds the stage
    // changed and does nothing.
    After(FromCrashToWindows, *this, &GameService::OfferRevival);
}

// What each end of a ride has in common, be it by a crash, by the mission or by the mode. It
// leaves `stage` to the caller, as a crash can still be followed by a revival.
void GameService::StopRide() {
    WithMusic(&MusicManager::OnPlayerCrashed);
    spawner->StopSpawning();
    gameModeService->OnPlayerCrashed();
    After(FromCrashToWindows, *this, &GameService::PrepareStandings);
}

void GameService::PrepareStandings() {
    // The cast picks out the mode with standings; for the others there is nothing to prepare.
    if (auto* deathmatch = dynamic_cast<Deathmatch*>(gameModeService->GetGameMode()))
        deathmatch->Rating().PrepareGameOverStats();
}

void GameService::OfferRevival() {
    if (stage != Stage::Crashed) return;
    // A mission completed after the crash rules out a revival. Without the windows to ask in, the
    // answer is no as well, so that the ride still gets to its end.
    if (isMissionDone || !endgameWindows) return OnReviveRefused();
    endgameWindows->OnPlayerCarDestroyed(WhileAlive(*this, &GameService::RevivePlayer),
                                         WhileAlive(*this, &GameService::OnReviveRefused));
}

void GameService::RevivePlayer() {
    // Revival and refusal both need the stage Crashed and both leave it, so only the first answer
    // counts.
    if (stage != Stage::Crashed) return;
    stage = Stage::Riding;
    WithMusic(&MusicManager::OnPlayerRevive);
    gameModeService->OnBeforePlayerRevived();

    // The spawn point is the fallback for a car whose wreck is no longer there.
    Placement place(MapGenerator::SpawnPosition(), MapGenerator::SpawnRotation());
    if (VehiclePhysicalModel* wreck = currentCar ? currentCar->PhysicalModel() : nullptr) {
        place.position = wreck->GetTransform().Position();
        // A wreck at 0.5 m puts the new car at 2.5 m. One that sank to -6 m is taken as -1 m, so
        // the car starts at 1 m, far above the depth at which `OnFrame` ends the ride.
        place.position.y = std::max(place.position.y, -1.f) + RevivalHeight;  // the ground may have let it through
        place.rotation = HeadingFrom(wreck->GetTransform());
        wreck->SetLayer(Literals::LAYER::Ghost);
    }
    // The wreck has to be read before this call, which replaces `currentCar`.
    CreatePlayerCar(place);

    const auto ghost = Powerup::Create<Ghost>();
    Powerup::ActivateOptions options("revive");
    // The power-up's own display is left out, since the notice below shows its icon for the same
    // duration.
    options.gui = Powerup::GUIType::None;
    ghost->Activate(options);
    Showable notice(Localizer::GetLocalized("ride.second_chance"), ghost->GetIcon());
    GlobalCommands::ShowTimedItem().Execute(notice, ghost->Duration());
    // Comes after the ghost is active, so the car doesn't drive a moment without it.
    LaunchCar();
}

void GameService::OnReviveRefused() {
    if (stage != Stage::Crashed) return;
    Log::Console("OnReviveRefused");
    EndRide(FromRefusalToResults);
}

// ---- The end

/// The other way in which a ride ends: in the story, and for some players always. One whose car is wrecked already ends
/// by that.
void GameService::OnMissionCompleted() {
    // Elsewhere a completed mission doesn't end the ride, and the flag below stays false.
    if (!AbWrappers::mission_complete::StopGame() && !dynamic_cast<Story*>(gameModeService->GetGameMode())) return;
    isMissionDone = true;
    // With the car wrecked, the flag alone is enough: `OfferRevival` reads it and goes on to the
    // end.
    if (stage != Stage::Riding) return;
    StopRide();
    currentCar->TurnOff();
    EndRide(FromCrashToWindows);
}

/// A mode that ends by its own rules ends the ride as a refused revival does.
void GameService::OnModeOver() {
    // Also catches an end that the mode raises while `EndRide` is telling it that the ride is
    // over.
    if (stage == Stage::Over) return;
    // After a crash the ride has been stopped already, so the music, the police and the mode
    // aren't told twice.
    if (stage == Stage::Riding) StopRide();
    EndRide(FromRefusalToResults);
}

void GameService::EndRide(double secondsToResults) {
    // Has to come first: `GameOver` calls into the mode, and whatever that sets off must find the
    // ride ended.
    stage = Stage::Over;
    gameModeService->GameOver();
    // Only for a ride that ended with the car whole; a wreck went through its crash.
    if (CarExtensions::IsInGame(currentCar)) PlayerCrash::OnEndWithoutCrash(*currentCar);
    After(secondsToResults, *this, &GameService::ShowGameOverScreen);
}

void GameService::ShowGameOverScreen() {
    Log::Console("ShowGameOverScreen");
    if (gameScreen) gameScreen->SetActive(false);
    MissionController::OnGameOver(float(GameMode::TimeSinceStart()));
    PlayerCrash::OnResults();
    if (gameOverWindow) {
        // The window raises its continue event within this call, so `OnGameOverScreenTaped` runs
        // before the next line does.
        gameOverWindow->Show(MissionCompleted());
        // `Show` turns on the crashed view whenever the completed one isn't shown, even if nothing
        // has crashed.
        if (CarExtensions::IsInGame(currentCar)) gameOverWindow->HideCrashed();
    } else {
        // Without the window nobody would raise the event, so the next step is called directly.
        OnGameOverScreenTaped();
    }
    OnShowGameover().Raise();
}

// May run more than once, as the window's button raises the same event; `ShowStatswindow` then
// keeps the results that are already open.
void GameService::OnGameOverScreenTaped() {
    spawner->RemoveAll();
    DamageableRegistry::Clear();
    OfferConditions::ShouldShow_AfterCrashOffer ? ShowInstantOffer() : ShowStatswindow();
}

// Whatever is missing on the way to the offer, the player ends up at the results, never at an
// empty screen.
void GameService::ShowInstantOffer() {
    // Cleared before the loading, so that one request brings one offer at most.
    OfferConditions::ShouldShow_AfterCrashOffer = false;
    if (!onetimeOfferView.IsSet()) return ShowStatswindow();
    const std::function<void(SceneObject*)> open = WhileAlive(*this, &GameService::OpenInstantOffer);
    AddressableHelper::LoadAssetAsync(onetimeOfferView, open);
}

void GameService::OpenInstantOffer(const SceneObject* source) {
    const OfferPointer offer = OfferSettings::Current().InstantOffer();
    // An offer without a price isn't shown, nor is a template that has no `OfferWindow`.
    const auto* original = source && offer && offer->GetPrice() ? source->Get<OfferWindow>() : nullptr;
    if (!original) return ShowStatswindow();
    OfferWindow& window = *Instantiate(*original, &OfferParent());
    window.Assign(offer);
    window.LogOfferEventAfterCurrencyInit();
    // Turning the offer down leads on to the results.
    AddToThis(window.Canceled().Subscribe([this] { ShowStatswindow(); }));
    window.Show();
}

void GameService::ShowStatswindow() {
    if (statsWindow) return;
    statsWindow = SimpleWindow::LoadAndCreate<StatsScreen>(OfferParent());
    // The ride is over by now, so without a results screen the only way on is a new level.
    if (!statsWindow) return Restart();
    // Playing again needs a car that is open in the garage; one that is gone or not opened leaves
    // the button disallowed.
    statsWindow->SetAllowRestart(currentCar && Garage::IsCarOpened(currentCar->ModelName()));
    AddToThis(statsWindow->NotEnoughFuelReceived().Subscribe([this] { OnNotEnoughFuel(); }));
    AddToThis(statsWindow->TransitButtonClicked().Subscribe([this](StatsScreen::TransitButtonType button) {
        rideBasedAd.OnReplayClicked(button == StatsScreen::TransitButtonType::PlayAgain);
    }));
    // A deathmatch shows its standings, other modes the progress of the quests. Either is set
    // before the screen is shown.
    if (auto* deathmatch = dynamic_cast<Deathmatch*>(gameModeService->GetGameMode())) {
        statsWindow->Init(deathmatch->Rating());
    } else {
        statsWindow->Init(ScoreSystem::QuestUserData::Current(), false);
    }
    ViewExtensions::Show(statsWindow.Get());
}

void GameService::OnHomeButtonClick() {
    GlobalCommands::LoadHomeLevel().Execute();
}

void GameService::Restart() {
    // The time scale is global and outlasts the level, so a restart out of a pause would otherwise
    // begin frozen.
    Time::SetScale(1);
    GlobalCommands::RestartLevel().Execute();
}

void GameService::PlayerFire() {
    GlobalCommands::PlayerShoot().Execute();
}

void GameService::OpenDiscordLink() {
    Networker::OpenDiscord();
    EVENT::UI::CLICK("discord", "main_menu").Log();
}

// ---- Fuel

void GameService::OnNotEnoughFuel() {
    EVENT::SESSION::FUEL(Literals::TITLE::NotEnough).Log();
    ShowRefuelWindow();
}

void GameService::ShowRefuelWindow() {
    // An open window is shown again instead of a second one being made. If it can't be loaded, the
    // player is sent home.
    if (!refuelWindow) {
        refuelWindow = SimpleWindow::LoadAndCreate<RefuelWindow>(*refuelWindowParent);
        if (!refuelWindow) return OnHomeButtonClick();
        // The handle is emptied before the window is destroyed, so the next request makes a new
        // one with its own subscriptions.
        AddToThis(refuelWindow->Hided().Subscribe([this] { Destroy(&std::exchange(refuelWindow, nullptr)->Owner()); }));
        AddToThis(refuelWindow->Refused().Subscribe([this] { OnRefuelRefused(); }));
        AddToThis(refuelWindow->Refueled().Subscribe([this] { OnRefueled(); }));
    }
    // The last sibling is drawn on top, which puts the window above the results screen if both
    // share a parent.
    refuelWindowParent->SetAsLastSibling();
    ViewExtensions::Show(refuelWindow.Get());
}

/// Before Go the player presses Go again.
void GameService::OnRefueled() {
    // The results being open means that the fuel was wanted for another ride, which starts by
    // reloading the level.
    if (statsWindow) Restart();
}

void GameService::OnFocusChanged(bool hasFocus) {
    // A running engine is the sign of a ride in progress. It is off behind the menu of a mode that
    // goes on, and during a message of the handling lesson, so neither gets another pause.
    if (hasFocus || !CarExtensions::IsInGame(currentCar) || !currentCar->GetEngine().IsRunning()) return;
    if (gameModeService->IsWaitingForTip()) return;
    if (PauseMenu* menu = gameModeService->PauseMenu()) menu->SetPause();
}

}  // namespace Vrumble
