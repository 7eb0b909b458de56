#pragma once

#include "core/components/CounterValueView.h"
#include "core/sound/SoundActivator.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class GameMode;
class TextGUI;

/// Sums up a ride, pays the missions that it has completed, and leads on.
class StatsScreen final : public SimpleWindow {
    DECLARE_TYPE(StatsScreen)
public:
    /// Borrowed cars go once.
    void SetAllowRestart(bool value);
    /// Called before the screen is shown.
    void Init(GameMode& mode);
    /// Raised when the player wants another ride and can't pay for it.
    Event<>& NotEnoughFuelReceived() { return notEnoughFuelReceived; }

    void PlayAgain();
    void GoHome();

protected:
    void OnFrame() override;

private:
    Handle<TextGUI> mode;
    Handle<TextGUI> points;
    Handle<TextGUI> lifetime;
    Handle<TextGUI> copCars;
    Handle<Button> restartButton;
    Handle<Button> homeButton;
    SoundActivator appearSound{"tasks_progress"};
    SoundActivator countSound{"count"};

    CounterValueView total;
    double nextCountSound = 0;  ///< game time

    Event<> notEnoughFuelReceived;
};

}  // namespace Vrumble
