#pragma once

#include "app/loading/ILoadingScreen.h"
#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class ComicsWindow;
class DialogWindow;
class LoadingBar;
namespace UI {
class TipsWindow;
}

/// A picture, a tip and a bar that fills.
class LoadingScreen final : public DisposableBehaviour, public ILoadingScreen {
public:
    DECLARE_TYPE(LoadingScreen)

    void OnLoadingStarted() override;
    void ShowProgress(float progress) override;
    void SetProgressShown(bool shown) override;
    void ShowNoConnection(std::function<void()> retry) override;
    bool ShowEnding(std::function<void()> done) override;
    void ShowTapText(std::function<void()> tapped) override;

private:
    Handle<LoadingBar> progressbar;
    Handle<DialogWindow> dialog;
    Handle<Button> continueButton;  ///< with the text that asks for the tap; hidden until it is needed
    Handle<UI::TipsWindow> tipsWindow;
    Handle<ComicsWindow> comicsWindow;  ///< in place of the tips when the tutorial wants it

    bool isTutorial = false;
};

}  // namespace Vrumble
