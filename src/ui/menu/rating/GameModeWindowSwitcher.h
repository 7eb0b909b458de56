#pragma once

#include <vector>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"
#include "ride/GameMode.h"
#include "ui/framework/navigation/NavigableWindow.h"

namespace Vrumble {

class GameMode;
class MenuButtonBase;
class NavigableWindow;

/// Lets one menu button open the window that belongs to the chosen game mode.
class GameModeWindowSwitcher final : public DisposableBehaviour {
    DECLARE_TYPE(GameModeWindowSwitcher)
public:
    struct GameModeWindow {
        REFLECT_RECORD(GameModeWindow, FIELD_AS("GameMode", mode) FIELD_AS("Window", window))
        Handle<GameMode> mode;
        Handle<NavigableWindow> window;
    };

    /// Gives the mode's window the button, to say on it when the window opens.
    void SetGameMode(const GameMode* gameMode);
    /// Does nothing before the first mode is set.
    void OnButtonClicked();

protected:
    void OnCreate() override;

private:
    Handle<MenuButtonBase> _menuButton;
    Handle<NavigableWindow> _defaultWindow;  ///< for modes without a window of their own
    std::vector<GameModeWindow> _gameModeSpecificWindow;

    Handle<NavigableWindow> current;
};

}  // namespace Vrumble
