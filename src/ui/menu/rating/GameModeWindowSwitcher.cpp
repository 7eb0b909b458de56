/*
 * Picks which window a menu button opens. SetGameMode chooses it and tells it about the button; a
 * click then opens the choice held in `current`.
 */
#include "ui/menu/rating/GameModeWindowSwitcher.h"

#include <algorithm>

#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/menu/MainMenuWindow.h"

namespace Vrumble {

DEFINE_TYPE(GameModeWindowSwitcher,
            BASES(DisposableBehaviour) FIELDS(_menuButton, _defaultWindow, _gameModeSpecificWindow))

void GameModeWindowSwitcher::OnCreate() {
    AddToThis(_menuButton->AddClicked([this] { OnButtonClicked(); }));
}

void GameModeWindowSwitcher::SetGameMode(const GameMode* gameMode) {
    const auto own = std::ranges::find_if(_gameModeSpecificWindow,
                                          [&](const GameModeWindow& each) { return each.mode.Get() == gameMode; });
    // An entry whose window is missing counts as no entry. If there is no default either,
    // `current` keeps the window of the earlier mode.
    if (own != _gameModeSpecificWindow.end() && own->window) {
        current = own->window;
    } else if (_defaultWindow) {
        current = _defaultWindow;
    }
    if (current) current->SetAssotiatedButton(_menuButton);
}

void GameModeWindowSwitcher::OnButtonClicked() {
    if (!current) return;
    auto* menu = dynamic_cast<MainMenuWindow*>(NavigableWindow::Main());
    // Without a main menu the window shows itself.
    menu ? menu->Open(*current) : current->Show();
}

}  // namespace Vrumble
