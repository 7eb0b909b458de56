/*
 * Runs a dialog that is answered by either button or by the back command. OnCreate connects these
 * inputs, Init stores the actions, and both forms of InitAndShow end by showing the dialog. Each
 * input leads to Answer, which runs the stored action and then hides the dialog.
 */
#include "ui/framework/windows/DialogWindow.h"

#include "core/base/WhileAlive.h"
#include "engine/events/Streams.h"
#include "engine/platform/Console.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/navigation/NavInputHandler.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

DEFINE_TYPE(DialogWindow, BASES(SimpleWindow) FIELDS(label, okButton, cancelButton) CALLS(Ok, Cancel))

void DialogWindow::OnCreate() {
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(okButton, WhileAlive(*this, &DialogWindow::Ok)));
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(cancelButton, WhileAlive(*this, &DialogWindow::Cancel)));
    NavigationOverlay::RegisterBlockerView(this).KeepForever();
    AddToThis(NavInputHandler::ObserveEveryBackCommand().Subscribe([this](Unit) { Cancel(); }));
}

void DialogWindow::Init(std::function<void()> primaryAction, std::function<void()> secondaryAction) {
    // The first action is replaced even by an empty one: Init(a, b) and then Init(c) leaves c and
    // b.
    okAction = std::move(primaryAction);
    if (secondaryAction) cancelAction = std::move(secondaryAction);
}

void DialogWindow::InitAndShow(const std::string& message) {
    label->SetText(message);
    ViewExtensions::Show(this);
}

void DialogWindow::InitAndShow(std::function<void()> primaryAction, std::function<void()> secondaryAction) {
    Init(std::move(primaryAction), std::move(secondaryAction));
    ViewExtensions::Show(this);
}

// The action is a copy, so it may call Init on this dialog without replacing the function that is
// running.
void DialogWindow::Answer(std::function<void()> action) {
    // The flag stops an action that itself calls Ok or Cancel from answering again.
    if (!IsShowing() || isAnswering) return;
    const Handle<DialogWindow> alive = this;
    isAnswering = true;
    if (action) Guarded(action);
    // The action may have destroyed the dialog, so the handle is asked before a member is written.
    if (alive) isAnswering = false;
    ViewExtensions::Hide(alive);
}

}  // namespace Vrumble
