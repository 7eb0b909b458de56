#pragma once

#include "ui/framework/windows/SimpleWindow.h"

namespace Vrumble {

/// Tells how a ride has ended, and goes on by itself.
class GameOverWindow final : public SimpleWindow {
    DECLARE_TYPE(GameOverWindow)
public:
    Event<>& ContinueClicked() { return continueClicked; }

    void Show(bool completed);
    void Show_Crashed() { Show(false); }
    void Show_Completed() { Show(true); }
    /// Hides what tells of a crash, for a ride that has ended with the car whole.
    void HideCrashed();
    bool IsCompletedShowed() const;
    void OnClickContinue() { continueClicked.Raise(); }

private:
    Handle<SceneObject> crashedView;
    Handle<SceneObject> completedView;  ///< for those players only whose rides end with the mission

    Event<> continueClicked;
};

}  // namespace Vrumble
