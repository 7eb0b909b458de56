#pragma once

#include "core/components/CounterValueView.h"
#include "core/sound/SoundActivator.h"
#include "ride/windows/IStatsScreen.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class TextGUI;

/// Sums up a ride, pays the missions that it has completed, and leads on.
class StatsScreen final : public SimpleWindow, public IStatsScreen {
    DECLARE_TYPE(StatsScreen)
public:
    void SetAllowRestart(bool value) override;
    void Init(GameMode& mode) override;
    Event<>& NotEnoughFuelReceived() override { return notEnoughFuelReceived; }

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
