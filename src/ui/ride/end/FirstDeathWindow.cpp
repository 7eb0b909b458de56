/*
 * Turns a click on the button into an event and then hides the window.
 */
#include "ui/ride/end/FirstDeathWindow.h"

#include "core/base/WhileAlive.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"

namespace Vrumble {

DEFINE_TYPE(FirstDeathWindow, BASES(View<>) FIELDS(okButton))

void FirstDeathWindow::OnInit() {
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(okButton, WhileAlive(*this, &FirstDeathWindow::Take)));
}

void FirstDeathWindow::Take() {
    // Raised before hiding, since EndgameWindows takes a hidden window without a click as a
    // refusal.
    okClicked.Raise();
    ViewExtensions::Hide(this);
}

}  // namespace Vrumble
