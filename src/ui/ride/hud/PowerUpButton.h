#pragma once

#include "combat/powerups/Powerup.h"
#include "engine/events/Event.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
}  // namespace Engine

namespace Vrumble {

class LabeledIcon;
class VehicleController;

/// The button under the left thumb: shows the powerup that the player's car has stored, and uses it when it is pressed.
class PowerUpButton final : public View<Powerup::Pointer> {
    DECLARE_TYPE(PowerUpButton)
public:
    using View::Assign;
    /// Follows that car's storage until the car is wrecked. A car without one changes nothing.
    void Assign(VehicleController& vehicle);

    Event<>& Clicked() { return clicked; }

protected:
    void OnInit() override;
    void OnAssign(const Powerup::Pointer& powerup) override;
    void OnDisposing() override { carEvents.Dispose(); }

private:
    Handle<LabeledIcon> labele;
    Handle<Button> button;

    Event<> clicked;
    DisposableSet carEvents;
};

}  // namespace Vrumble
