/*
 * Closes itself by a button, which it can do without, and marks the menu button it is given as
 * coming soon.
 */
#include "ui/framework/windows/DummyWindow.h"

#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/MenuButtonBase.h"

namespace Vrumble {

DEFINE_TYPE(DummyWindow, BASES(NavigableWindow) FIELDS(closeBtn))

void DummyWindow::OnStart() {
    if (closeBtn) AddToThis(closeBtn->Clicked().Add([this] { Hide(); }));
}

void DummyWindow::SetAssotiatedButton(MenuButtonBase* value) {
    NavigableWindow::SetAssotiatedButton(value);
    // Null is passed on to the base class, but has nothing to mark.
    if (value) value->SetComingSoon(true);
}

}  // namespace Vrumble
