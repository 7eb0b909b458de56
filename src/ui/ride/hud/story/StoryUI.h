#pragma once

#include "ride/modes/Story.h"
#include "ui/ride/hud/GameModeUI.h"

namespace Vrumble {

class Pointer;

namespace Gamemodes::UI {
class TimerView;
}

/// Shows the countdown of a story ride, and after it the way to the finish once that is open.
class StoryUI final : public GameModeUI<Story> {
    DECLARE_TYPE(StoryUI)

protected:
    void Entry() override;
    void UpdateView() override {}
    void GameOver() override { HideHUD(); }

private:
    void ShowArea();

    Handle<Gamemodes::UI::TimerView> timerView;
    Handle<Pointer> pointer;  ///< to the finish
};

}  // namespace Vrumble
