#pragma once

#include <vector>

#include "ui/framework/windows/EventableWindow.h"

namespace Engine {
class Button;
class Graphic;
}  // namespace Engine

namespace Vrumble {

class DialogWindow;
class LabeledIcon;
class QuestCard;
class TextGUI;

/// Stops a ride for a while, and shows how far its mission is. Whoever creates it decides what a pause does to the
/// game. Its buttons work in real time.
class PauseMenu final : public EventableWindow {
    DECLARE_TYPE(PauseMenu)
public:
    enum class GameState { Playing, Pause };

    GameState CurrentGameState() const { return currentGameState; }
    bool IsPaused() const { return currentGameState == GameState::Pause; }

    void SetPause();
    void SetUnpause();
    /// Does what the back key does: while the player is asked something, the question has the key.
    void SwichPauseState();

    /// The pause button is hidden while the menu shows.
    void SetPauseButton(Button* button) { pauseButton = button; }
    void SetNeedHideLocations(bool value);
    /// Says that the ride doesn't wait, unlike in other pauses.
    void SetRideGoesOn();

    // The buttons call these.

    void Resume();
    void Home();
    void Restart();
    void SwitchMusic();
    void SwitchAlertSettings();

protected:
    void OnCreate() override;

private:
    void Change(GameState state);
    void Flip() { Change(IsPaused() ? GameState::Playing : GameState::Pause); }
    void ShowMission();
    void ArrangeCards(int count);
    void ShowSettings();

    std::vector<Handle<QuestCard>> questCards;
    Handle<TextGUI> title;
    Handle<TextGUI> missionName;        ///< may be missing
    Handle<LabeledIcon> missionReward;  ///< may be missing
    Handle<Button> resumeButton;
    Handle<Button> musicButton;
    Handle<Button> alertButton;
    Handle<Button> homeButton;
    Handle<Graphic> musicOff;  ///< seen while everything is mute
    Handle<Graphic> alertOff;  ///< seen while nothing warns of cars ahead
    Handle<DialogWindow> toMainMenuDialogWindow;

    Handle<Button> pauseButton;
    GameState currentGameState = GameState::Playing;
};

}  // namespace Vrumble
