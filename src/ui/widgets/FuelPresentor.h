#pragma once

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class ProgressbarWithText;
class TextGUI;

/// The fuel gauge. It takes itself away for players whose fuel is endless.
class FuelPresentor final : public Component {
    DECLARE_TYPE(FuelPresentor)
public:
    /// Raised when the player wants more fuel, on whichever gauge.
    static Event<>& RefuelButtonClicked();

    void SetValue(int value);
    void UpdateFuel();
    void OnFuelChanged() { UpdateFuel(); }
    /// Fills the gauge, and writes the time until the next whole unit.
    void UpdateFuelWithTimer();

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void InitProgressBar();
    void UpdateEvery(double seconds, void (FuelPresentor::*update)());

    Handle<ProgressbarWithText> progressbar;
    Handle<Button> refuelButton;
    Handle<TextGUI> rideCostLabel;  ///< may be missing
    Handle<TextGUI> timerLabel;     ///< may be missing
    Handle<SceneObject> timerBackground;

    Disposable updateTimer;
};

}  // namespace Vrumble
