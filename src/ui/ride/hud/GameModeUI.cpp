/*
 * Carries out what the displays of all modes share. Connect, which Init calls for a fitting mode,
 * ties the global commands to the notices and swaps the ride's canvas for the final one when the
 * results are shown. All notices go through TimerView, which creates their window when the first
 * one comes. Tips are loaded separately, and report back through their callback even if nothing
 * can be shown.
 */
#include "ui/ride/hud/GameModeUI.h"

#include "app/ride/RideState.h"
#include "core/assets/AddressableHelper.h"
#include "core/commands/GlobalCommands.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/views/ClosableView.h"
#include "ui/ride/hud/PowerUpButton.h"
#include "ui/ride/notices/TimedNotificationDispatcher.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(GameModeUI<>,
            BASES(DisposableBehaviour)
                FIELDS(hud, emergingTextContainer, gameOverScreen, notificationDuration, timedNotificationContainer,
                       weaponPresenter, powerUpButton, weaponTipMessage, powerupTipMessage))

namespace {

void Switch(Canvas* canvas, bool value) {
    if (canvas) canvas->SetEnabled(value);
}

/// A piece of the display that shows a car.
void Assign(View<>* view, VehicleController& car) {
    // The cast gives null for a missing view and for one that shows something else, and both are
    // left alone.
    if (auto* shower = dynamic_cast<IView<Handle<VehicleController>>*>(view)) shower->Assign(&car);
}

/// `onHide` runs in any case, since the ride waits for it.
void CreateAndShowTip(const AssetReference& tip, Transform& parent, std::function<void()> onHide) {
    // Loading may end after the parent is gone, so a handle is kept and checked instead of the
    // reference. Without a source, a parent or a ClosableView, the callback runs at once.
    const auto show = [parent = Handle<Transform>(&parent), onHide = std::move(onHide)](SceneObject* source) {
        ClosableView* view = source && parent ? Instantiate(*source, parent.Get())->Get<ClosableView>() : nullptr;
        if (!view) return onHide();
        // Subscribed before Show, so that a view which hides right away is noticed too.
        ViewExtensions::DoOnFirstHided(*view, onHide).KeepForever();
        view->Show();
    };
    // Takes the same path as a failed load, so the callback runs before this function returns.
    if (!tip.IsSet()) return show(nullptr);
    AddressableHelper::LoadAssetAsync<SceneObject>(tip, show);
}

}  // namespace

IView<>* GameModeUI<>::PowerUpButton() const {
    // Defined here because turning the button into an IView needs its full class, which the header
    // only declares.
    return powerUpButton;
}

void GameModeUI<>::ShowHUD() {
    Switch(hud, true);
}
void GameModeUI<>::HideHUD() {
    Switch(hud, false);
}
void GameModeUI<>::ShowGameOverScreen() {
    Switch(gameOverScreen, true);
}
void GameModeUI<>::HideGameOverScreen() {
    Switch(gameOverScreen, false);
}

void GameModeUI<>::Connect() {
    // Needs the ride's canvas; without one the container stays empty.
    if (!emergingTextContainer && hud) emergingTextContainer = RectTransform::From(&hud->GetTransform());
    AddToThis(Streams::From(RideState::ResultsShown()).First().Subscribe([this](Unit) {
        HideHUD();
        ShowGameOverScreen();
    }));
    // Commands that bring a time end in ShowTimer; the others end in ShowNotification, which uses
    // notificationDuration.
    GlobalCommands::ShowTimer().SetExecutor(*this,
                                            [this](float time, const std::string& title) { ShowTimer(time, title); });
    GlobalCommands::ShowNotice().SetExecutor(*this, [this](const std::string& text) { ShowNotification(text); });
    GlobalCommands::ShowItem().SetExecutor(*this, [this](IShowable& item) { ShowNotification(item); });
    GlobalCommands::ShowTimedItem().SetExecutor(*this, [this](IShowable& item, float time) { ShowTimer(item, time); });
}

void GameModeUI<>::AssignButtons(VehicleController& car, const GameMode& mode) {
    Assign(weaponPresenter, car);
    // Only a mode whose powerups are started by hand needs the button; in any other it is hidden
    // again with each new car.
    if (mode.PowerupActivationType() == ActivationType::Manually) {
        if (powerUpButton) powerUpButton->Assign(car);
    } else {
        ViewExtensions::Hide(powerUpButton);
    }
}

// Init ends with this, after Entry and UpdateView, so the display starts without buttons before a
// car is assigned.
void GameModeUI<>::HideButtons() {
    ViewExtensions::Hide(weaponPresenter);
    ViewExtensions::Hide(powerUpButton);
}

// Gives null when no container is set, and the callers then drop their notice silently. Otherwise
// the window is made once, shown and reused.
TimedNotificationDispatcher* GameModeUI<>::TimerView() {
    if (!timerView && timedNotificationContainer) {
        timerView = SimpleWindow::LoadAndCreate<TimedNotificationDispatcher>(*timedNotificationContainer);
        ViewExtensions::Show(timerView);
    }
    return timerView;
}

void GameModeUI<>::ShowTimer(float time, const std::string& title) {
    if (auto* notices = TimerView()) notices->ShowTimer(time, title);
}
void GameModeUI<>::ShowTimer(const IShowable& showable, float time) {
    if (auto* notices = TimerView()) notices->ShowTimer(showable, time);
}
void GameModeUI<>::ShowNotification(const std::string& text) {
    if (auto* notices = TimerView()) notices->Notify(text, notificationDuration);
}
void GameModeUI<>::ShowNotification(const IShowable& showable) {
    if (auto* notices = TimerView()) notices->Notify(showable, notificationDuration);
}

void GameModeUI<>::CreateAndShowWeaponTip(Transform& parent, std::function<void()> onHide) {
    CreateAndShowTip(weaponTipMessage, parent, std::move(onHide));
}
void GameModeUI<>::CreateAndShowPowerupTip(Transform& parent, std::function<void()> onHide) {
    CreateAndShowTip(powerupTipMessage, parent, std::move(onHide));
}

}  // namespace Vrumble
