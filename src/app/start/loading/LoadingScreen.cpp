/*
 * Passes the loader's calls on to the bar, the dialog, the tips and the comic. The choice between
 * tips and comic is made once, when loading starts, and the ending acts on that same choice.
 */
#include "app/start/loading/LoadingScreen.h"

#include "app/start/loading/LoadingBar.h"
#include "app/start/loading/TipsWindow.h"
#include "engine/ui/controls/Button.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/DialogWindow.h"
#include "ui/ride/tutorial/ComicsWindow.h"

namespace Vrumble {

DEFINE_TYPE(LoadingScreen,
            BASES(DisposableBehaviour) FIELDS(progressbar, dialog, continueButton, tipsWindow, comicsWindow))

void LoadingScreen::OnLoadingStarted() {
    // Kept in a member, because ShowEnding needs the answer given at the start. Without a comic
    // window the tips are shown.
    isTutorial = comicsWindow && Tutorial::Flags::Show::Comics();
    if (!isTutorial) tipsWindow->Show(Tips::TipsSettings::Current().AvailableTips());
}

void LoadingScreen::ShowProgress(float progress) {
    progressbar->SetProgress(progress);
}

void LoadingScreen::SetProgressShown(bool shown) {
    progressbar->Owner().SetActive(shown);
}

void LoadingScreen::ShowNoConnection(std::function<void()> retry) {
    dialog->InitAndShow(retry, retry);
}

bool LoadingScreen::ShowEnding(std::function<void()> done) {
    // Clearing the flag lets the comic run once for each start of loading. False tells the caller
    // that `done` won't be called from here, so it has to go on by itself.
    if (!std::exchange(isTutorial, false)) return false;
    // Listens before the window is shown, so that no hiding is missed. The tutorial hears of it
    // before `done` moves the program on.
    AddToThis(ViewExtensions::Hided_AddSingleTimeListener(*comicsWindow, [done = std::move(done)] {
        Tutorial::OnComicsWindowHided();
        done();
    }));
    comicsWindow->Load();
    ViewExtensions::Show(comicsWindow);
    comicsWindow->ShowContinueButton();
    return true;
}

void LoadingScreen::ShowTapText(std::function<void()> tapped) {
    SetProgressShown(false);
    continueButton->Owner().SetActive(true);
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(continueButton, std::move(tapped)));
}

}  // namespace Vrumble
