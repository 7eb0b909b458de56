/*
 * Decides what the button tied to a window shows: the state the window itself gives it once
 * available, otherwise coming-soon options whose text names the opening level.
 */
#include "ui/shop/machines/LevelLockedWindow.h"

#include "core/localization/DemiLocalizableString.h"
#include "engine/base/Format.h"
#include "ui/framework/buttons/MenuButtonBase.h"

namespace Vrumble {

DEFINE_TYPE(LevelLockedWindow, BASES(NavigableWindow) FIELDS(comingSoonOptions))

ComingSoonOptions LevelLockedWindow::GetComingSoonOptions() {
    // Formats a copy, so that the field keeps its placeholder for the next call.
    ComingSoonOptions options = comingSoonOptions;
    options.SetInfoText(DemiLocalizableString(Format(options.InfoText().ToString(), ShownOpenLevel())));
    return options;
}

void LevelLockedWindow::SetAssotiatedButton(MenuButtonBase* value) {
    NavigableWindow::SetAssotiatedButton(value);
    if (!value) return;
    if (IsAvailable()) return ActualizeButton(*value);
    const ComingSoonOptions options = GetComingSoonOptions();
    value->SetComingSoon(&options);
}

}  // namespace Vrumble
