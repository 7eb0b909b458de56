#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/assets/Assets.h"
#include "ride/GameMode.h"
#include "ui/ride/hud/GameModeUI.h"

namespace Engine {
class Button;
class Sprite;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class PauseMenu;

namespace ScoreSystem {
class VrumbleComboProvider;
}

/// Holds the mode of a ride: its display, its pauses, and what it counts. Lives as long as the scene.
class GameModeService final : public DisposableBehaviour {
    DECLARE_TYPE(GameModeService)
public:
    static constexpr const char* UI_FOLDER_NAME = "Game Modes/UI/";
    static constexpr const char* DUMMY_UI_PATH = "Game Modes/UI/Dummy GameMode UI";

    /// The ride's own copy. Null when there are no modes.
    GameMode* GetGameMode() const { return gameMode; }
    GameModeUI<>* CurrentUI() const { return currentUI; }
    /// Whether cards of quests show where these can be done. The story tells by itself.
    bool AllowLocationsIconOnQuestCard() const;

    /// The mode that the next ride is to have. It is there from the service's creation.
    void Initialize();
    void Initialize(GameMode& mode) { ChangeGamemode(mode); }
    /// Lets the ride go by a copy of that mode from now on.
    void ChangeGamemode(GameMode& newMode);
    template <class TMode>
    void ChangeGamemode() {
        ChangeGamemode(GameMode::GetInstance<TMode>());
    }

    void AssignPlayer(VehicleController& car);
    void LaunchGameWithCurrentMode();
    void OnPlayerCrashed();
    void OnBeforePlayerRevived();
    /// The ride is over: what was collected is the player's.
    void GameOver();

    Button* PauseButton() const { return pauseButton; }
    void ShowPauseButton();
    void HidePauseButton();
    /// The menu is made when it is first needed. Null when there is none.
    Vrumble::PauseMenu* PauseMenu();
    void OnPauseButtonClicked();
    /// Whether the pause menu is open.
    bool IsPaused() const;
    /// Whether a tip has stopped the time. The pause menu stays away then, or it would let the ride go on under the
    /// tip.
    bool IsWaitingForTip() const;

protected:
    void OnCreate() override;
    void OnFrame() override;
    void OnDisposing() override;

private:
    void CreateUI(GameMode& mode);
    void DestroyCurrentUI();
    void InitTutorial();
    void InitPauseMenu();
    void HandleBackButton();

    Handle<RectTransform> uiArea;
    Handle<RectTransform> tutorialTipsContainer;
    Handle<Button> pauseButton;
    Handle<SpriteImage> pauseIcon;  ///< on that button
    Handle<Sprite> menuIcon;        ///< replaces the pause icon in modes that go on during a pause

    Handle<GameMode> gameMode;
    Handle<GameModeUI<>> currentUI;
    Handle<ScoreSystem::VrumbleComboProvider> comboProvider;
    Handle<Vrumble::PauseMenu> pauseMenu;
    Handle<VehicleController> currentCar;
    float timer = 0;  ///< seconds since the last point for surviving
};

}  // namespace Vrumble
