/*
 * Hands a revival straight to the caller's callback; Init doesn't check IsAvailable, so the caller
 * must.
 */
#include "ui/ride/end/ReviveWindow.h"

#include "scoring/tutorial/Tutorial.h"

namespace Vrumble {

DEFINE_TYPE(ReviveWindow, BASES(Component))

bool ReviveWindow::IsAvailable() {
    return Tutorial::Flags::ReviveWindowAvailable();
}

void ReviveWindow::Init(const std::function<void()>& onRevive) {
    // Set before the callback, which may already ask for it.
    showedInThisGame = true;
    onRevive();
}

}  // namespace Vrumble
