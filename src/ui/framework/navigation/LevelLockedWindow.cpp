#include "ui/framework/navigation/LevelLockedWindow.h"

#include "ui/framework/buttons/MenuButtonBase.h"

namespace Vrumble {

DEFINE_TYPE(LevelLockedWindow, BASES(NavigableWindow))

ComingSoonOptions LevelLockedWindow::GetComingSoonOptions() {
    return comingSoonOptions.ForLevel(ShownOpenLevel());
}

void LevelLockedWindow::SetAssotiatedButton(MenuButtonBase* value) {
    NavigableWindow::SetAssotiatedButton(value);
    if (!value) return;
    if (IsAvailable()) return ActualizeButton(*value);
    const ComingSoonOptions options = GetComingSoonOptions();
    value->SetComingSoon(&options);
}

}  // namespace Vrumble
