/*
 * Keeps a window's menu button in step with whether the window is available. Refresh shows the
 * coming-soon options while it is locked and otherwise leaves the button to ActualizeButton.
 */
#include "ui/framework/navigation/LevelLockedWindow.h"

#include <utility>

#include "core/localization/Localizer.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/navigation/WindowUnlocks.h"

namespace Vrumble {

DEFINE_TYPE(LevelLockedWindow, BASES(NavigableWindow))

ComingSoonOptions LevelLockedWindow::GetComingSoonOptions() {
    // A waiting reward goes before the level number.
    if (WindowUnlocks::IsRewardWaiting(GetType().name))
        return comingSoonOptions.ForPressing(Localizer::GetLocalized("menu.reward_waits"));
    return comingSoonOptions.ForLevel(ShownOpenLevel());
}

void LevelLockedWindow::SetAssotiatedButton(MenuButtonBase* value) {
    // Comes first, because Refresh fetches the button through AssotiatedButton.
    NavigableWindow::SetAssotiatedButton(value);
    Refresh();
}

void LevelLockedWindow::Refresh() {
    MenuButtonBase* button = AssotiatedButton();
    if (!button) return;
    const bool wasLocked = std::exchange(isLocked, !IsAvailable());
    if (isLocked) {
        const ComingSoonOptions options = GetComingSoonOptions();
        // The options are a local, so the pointer is valid only during this call.
        return button->SetComingSoon(&options);
    }
    // Only the change from locked to open resets the button, not each refresh.
    if (wasLocked) button->ResetState();
    ActualizeButton(*button);
}

}  // namespace Vrumble
