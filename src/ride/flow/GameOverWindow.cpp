/*
 * Switches between the crashed and the completed view at the end of a ride, and raises the
 * continue event without waiting for a click.
 */
#include "ride/flow/GameOverWindow.h"

#include "app/abtests/AbWrappers.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(GameOverWindow,
            BASES(SimpleWindow) FIELDS(crashedView, completedView) CALLS(Show_Crashed, Show_Completed, OnClickContinue))

void GameOverWindow::Show(bool completed) {
    const bool showsCompleted = completed && AbWrappers::mission_complete::ShowEndgameCompletionWindow();
    if (completedView) completedView->SetActive(showsCompleted);
    if (crashedView) crashedView->SetActive(!showsCompleted);
    // Raised after the views are switched, as listeners may move on to the next screen from within
    // this call.
    continueClicked.Raise();
}

void GameOverWindow::HideCrashed() {
    if (crashedView) crashedView->SetActive(false);
}

bool GameOverWindow::IsCompletedShowed() const {
    return completedView && completedView->IsActiveSelf();
}

}  // namespace Vrumble
