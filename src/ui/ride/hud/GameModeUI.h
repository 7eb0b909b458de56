#pragma once

#include <functional>
#include <string>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/assets/AssetReference.h"
#include "engine/scene/Handle.h"
#include "ride/GameMode.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Canvas;
class RectTransform;
}  // namespace Engine

namespace Vrumble {

class IShowable;
class PowerUpButton;
class TimedNotificationDispatcher;

template <class TMode = void>
class GameModeUI;

/// What the displays of all game modes have: a canvas for the ride and one for its end, floating points, notices, and
/// the buttons of weapon and powerup.
template <>
class GameModeUI<> : public DisposableBehaviour {
    DECLARE_TYPE(GameModeUI)
public:
    /// Called right after the display is created.
    virtual void Init(GameMode& mode) = 0;
    /// Called with each new car of the player.
    virtual void OnPlayerAssigned(VehicleController& car) = 0;

    Canvas* HUD() const { return hud; }
    Canvas* GameOverScreen() const { return gameOverScreen; }
    RectTransform* EmergingTextContainer() const { return emergingTextContainer; }
    IView<>* WeaponPresenter() const { return weaponPresenter; }
    IView<>* PowerUpButton() const;

    void ShowHUD();
    void HideHUD();
    void ShowGameOverScreen();
    void HideGameOverScreen();

    // Seconds of game time. Without one, a notice stays as long as the designer says.

    void ShowTimer(float time, const std::string& title);
    void ShowTimer(const IShowable& showable, float time);
    void ShowNotification(const std::string& text);
    void ShowNotification(const IShowable& showable);

    // The game stands still until `onHide` runs, which it does also when there is no tip to show.

    void CreateAndShowWeaponTip(Transform& parent, std::function<void()> onHide);
    void CreateAndShowPowerupTip(Transform& parent, std::function<void()> onHide);

protected:
    GameModeUI() = default;

    /// Carries out what the ride is told to show, and goes to its end with the ride.
    void Connect();
    void AssignButtons(VehicleController& car, const GameMode& mode);
    void HideButtons();

    Handle<RectTransform> emergingTextContainer;  ///< the whole canvas when none is set
    Handle<View<>> weaponPresenter;               ///< shows a car when it is an IView of one
    Handle<Vrumble::PowerUpButton> powerUpButton;

private:
    TimedNotificationDispatcher* TimerView();

    Handle<Canvas> hud;
    Handle<Canvas> gameOverScreen;
    float notificationDuration = 2;  ///< seconds
    Handle<RectTransform> timedNotificationContainer;
    AssetReference weaponTipMessage;
    AssetReference powerupTipMessage;

    Handle<TimedNotificationDispatcher> timerView;
};

/// The display of one kind of game mode.
template <class TMode>
class GameModeUI : public GameModeUI<> {
    REFLECT_CLASS(GameModeUI, BASES(GameModeUI<>))
public:
    /// Does nothing for a mode of another kind.
    void Init(GameMode& value) final {
        mode = dynamic_cast<TMode*>(&value);
        if (!mode) return;
        AddToThis(mode->OnUpdateView().Subscribe([this] { UpdateView(); }));
        AddToThis(mode->OnGameOver().Subscribe([this] { GameOver(); }));
        Connect();
        Entry();
        UpdateView();
        HideButtons();
    }

    void OnPlayerAssigned(VehicleController& car) override {
        if (mode) AssignButtons(car, *mode);
    }

protected:
    GameModeUI() = default;

    TMode& Mode() const { return *mode; }

    virtual void Entry() = 0;
    /// Called when something has changed that the mode shows.
    virtual void UpdateView() = 0;
    virtual void GameOver() { ViewExtensions::Hide(weaponPresenter); }

private:
    Handle<TMode> mode;
};

}  // namespace Vrumble
