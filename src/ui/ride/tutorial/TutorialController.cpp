/*
 * Runs the tutorial's course from the first car to the reward. OnStart creates a car, and each
 * crash before the finish starts a timer that creates the next, with the police's targets, the
 * buttons and the services moved over to it. Several sources can stop the game, namely the views,
 * the pause menu, a lost focus and the back key, and they meet in SetPaused, which changes the
 * time and the sound. Touching the finish sets isFinished, which ends the supply of cars and keeps
 * the pause menu shut, and a moment later the reward is given and the player goes home.
 */
#include "ui/ride/tutorial/TutorialController.h"

#include <algorithm>
#include <utility>

#include "combat/powerups/PowerupStorage.h"
#include "core/commands/GlobalCommands.h"
#include "core/names/Literals.h"
#include "core/names/NameAnnotation.h"
#include "core/sound/MusicManager.h"
#include "core/sound/SoundHandler.h"
#include "core/storage/SaveBatch.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardProcessingHelper.h"
#include "economy/rewards/IReward.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/events/Streams.h"
#include "engine/math/Quaternion.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/platform/Application.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/types/TypeInfo.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Button.h"
#include "ride/CarInitableBehaviourService.h"
#include "ride/PlayerCar.h"
#include "ride/modes/Survival.h"
#include "ride/police/CopsSpawner.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/navigation/NavInputHandler.h"
#include "ui/framework/views/IShowHideHandler.h"
#include "ui/framework/views/IView.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/ride/hud/PowerUpButton.h"
#include "ui/ride/hud/WeaponPresenter.h"
#include "ui/ride/pause/PauseMenu.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/damage/DamageSettings.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/registry/VehicleMessages.h"
#include "world/course/Checkpointer.h"
#include "world/interaction/InteractionEntry.h"
#include "world/interaction/triggers/BaseTriggerComponent.h"

namespace Vrumble {
namespace {

// Seconds of game time.
constexpr double NextCarDelay = 2.5;
// Longer than NextCarDelay, so the wreck lies there for another 2.5 seconds after the next car has
// come. CreatePlayerCar needs that margin to take the targets off the old car in time.
constexpr float CourseWreckLifetime = 5;
constexpr double CourseRewardDelay = 1.5;

}  // namespace

DEFINE_TYPE(TutorialController,
            BASES(DisposableBehaviour)
                FIELDS(playerCarAsset, checkpointer, targetsRoot, targets, copsSpawners, services, views, hud,
                       weaponPresenter, powerUpButton, finishTrigger, reward, pauseMenu, PlayerCrashed)
                    NAMED_FIELD(damageMode, GamemodeAssetPopup()) CALLS(OnStepCompleted, ShowHUD, HideHUD))

void TutorialController::OnCreate() {
    // No game mode runs here to choose the rules of damage, so they are picked by name.
    DamageSettings::Current().ActualizeDamageProfile(damageMode);
    for (View<>* view : views) {
        AddToThis(view->GetShowHideHandler()->Shown().Subscribe([this] { SetPaused(true); }));
        // Hiding one view resumes the game only if no other is still visible: with two open,
        // closing the first leaves it paused.
        AddToThis(view->GetShowHideHandler()->Hided().Subscribe([this] {
            SetPaused(
                std::ranges::any_of(views, [](View<>* other) { return other && ViewExtensions::IsVisible(*other); }));
        }));
    }
    AddToThis(pauseMenu->Shown().Subscribe([this] { SetPaused(true); }));
    AddToThis(pauseMenu->Hided().Subscribe([this] { SetPaused(false); }));
    // Coming back to the game doesn't close the menu; the player resumes when ready.
    AddToThis(Application::FocusChanged().Subscribe([this](bool hasFocus) {
        if (!hasFocus) OpenPauseMenu();
    }));
    AddToThis(NavInputHandler::ObserveEveryBackCommand().Subscribe(
        [this](Unit) { pauseMenu->IsPaused() ? pauseMenu->SetUnpause() : OpenPauseMenu(); }));
    // The getter holds a Handle instead of a bare `this`, so a spawner that asks after this
    // controller is gone gets null.
    for (CopsSpawner* spawner : copsSpawners)
        spawner->AssignTargetGetter([self = Handle(this)] { return self ? self->NextTarget() : nullptr; });
    AddToThis(finishTrigger->Triggered().Subscribe([this](const InteractionEntry& entry) { OnFinishTouched(entry); }));
}

void TutorialController::OnStart() {
    HideThumbButtons();
    // Must be read before CreatePlayerCar hangs the root on the car, as the local position would
    // then be measured from there.
    targetsOffset = targetsRoot->LocalPosition();
    CreatePlayerCar();
    for (CopsSpawner* spawner : copsSpawners) spawner->SetTargetMaxSpeed(currentCar->GetEngine().MaxSpeed());
}

void TutorialController::OnDisposing() {
    // The time scale is global and would stay at 0 after this object is gone. It is put back only
    // if this controller had stopped it.
    if (std::exchange(isPaused, false)) Time::SetScale(1);
}

void TutorialController::OnStepCompleted(const std::string& stepName) {
    for (const EnumerationValue& step : TypeOf<Tutorial::Step>().values)
        if (ToLower(step.name) == ToLower(stepName)) return Tutorial::CompleteStep(Tutorial::Step(step.value), true);
    throw ArgumentError(Format("no step of the tutorial is called \"{0}\"", stepName));
}

Transform* TutorialController::NextTarget() {
    if (targets.empty()) return nullptr;
    // The index is wrapped before use, so it stays valid even if the list has become shorter. With
    // 3 targets the calls give 0, 1, 2 and then 3 % 3 = 0. The check for an empty list comes
    // first, since a remainder by zero is undefined.
    nextTarget %= targets.size();
    return targets[nextTarget++];
}

void TutorialController::SetHudShown(bool value) const {
    hud->SetAlpha(value ? 1 : 0);
    // Being transparent isn't enough: a HUD that can't be seen must not take presses either.
    hud->SetInteractable(value);
    hud->SetBlocksPresses(value);
}

void TutorialController::HideThumbButtons() const {
    ViewExtensions::Hide(powerUpButton);
    ViewExtensions::Hide(weaponPresenter);
}

void TutorialController::SetPaused(bool value) {
    // Stores the new value and compares the old one, so repeated calls leave the time and the
    // sound alone.
    if (std::exchange(isPaused, value) == value) return;
    Time::SetScale(value ? 0 : 1);
    if (SoundHandler* sound = SoundHandler::Instance()) value ? sound->GameOnPause() : sound->GamePauseOff();
}

/// Also between two cars, since the next one drives off by itself.
void TutorialController::OpenPauseMenu() {
    if (!isPaused && !isFinished) pauseMenu->SetPause();
}

void TutorialController::CreatePlayerCar() {
    const Transform& start = checkpointer->SpawnPosition();
    // Through the catalogue, which reads the cars' upgrade tables.
    const PlayableArcadeCarAsset& asset = VehicleCatalogue::GetVehicleAsset(*playerCarAsset);
    VehicleController& car = PlayerCar::CreatePlayerFromAsset(asset, {start.Position(), start.Rotation()});
    currentCar = &car;
    VehicleMessages::RegisterPlayer(car);
    car.Owner().Add<PowerupStorage>();
    weaponPresenter->Assign(&car);
    powerUpButton->Assign(car);
    // The event belongs to the car, so each new car needs its own subscription.
    AddToThis(car.Crashed().Subscribe([this](const DamageSource&) { OnPlayerCrashed(); }));
    car.Launch();
    car.GetBody()->Owner().SetTag(Literals::TAG::Ignore);

    // After a crash this takes the root over from the wreck. Position and rotation are then set
    // afresh, so the targets lie the same way around each car.
    targetsRoot->SetParent(&car.GetTransform(), false);
    targetsRoot->SetLocalPosition(targetsOffset);
    targetsRoot->SetLocalRotation(Quaternion::Identity());
    // Runs for every new car, so the services must cope with being initialized more than once.
    for (CarInitableBehaviourService* service : services) service->Init(car);
}

void TutorialController::OnPlayerCrashed() {
    DestroyAfter(&currentCar->Owner(), CourseWreckLifetime);
    // After the finish a crash brings no new car, because the player is about to leave.
    if (!isFinished) AddToThis(Streams::Timer(NextCarDelay).Subscribe([this](Unit) { CreatePlayerCar(); }));
    HideThumbButtons();
    PlayerCrashed.Invoke();
}

void TutorialController::OnFinishTouched(const InteractionEntry& entry) {
    // A wreck that slides over the line has its next car coming.
    if (isFinished || !entry.interactor || !CarExtensions::IsPlayer(*entry.interactor) ||
        !CarExtensions::IsInGame(currentCar))
        return;
    // Set at once and not after the delay: a second touch within those 1.5 seconds would otherwise
    // start a second payout.
    isFinished = true;
    if (const auto music = MusicManager::Instance()) music->OnPlayerCrashed();
    currentCar->TurnOff();
    AddToThis(Streams::Timer(CourseRewardDelay).Subscribe([this](Unit) { GainReward(); }));
}

void TutorialController::GainReward() {
    const auto goHome = [] { GlobalCommands::LoadHomeLevel().Execute(); };
    // The step and the reward are saved together: whoever quits before this has the course again.
    const SaveBatch batch;
    // If the step isn't completed by this call, no reward is given and the course just ends.
    if (!Tutorial::TryCompleteStep(Tutorial::Step::Guns, true)) return goHome();

    const auto shown =
        RewardProcessingHelper::ShowRewards_Raw(Lend<IReward>(*reward), "Tutorial", RewardGainPolicy::OnProcessed);
    Wealth::SaveTotal();
    AddToThis(shown.First().Subscribe([this, goHome](IView<>* window) {
        // With no visible window there is no hiding to wait for, and the player would be stuck on
        // the course.
        if (!window || !ViewExtensions::IsVisible(*window)) return goHome();
        AddToThis(ViewExtensions::DoOnFirstHided(*window, goHome));
    }));
}

}  // namespace Vrumble
