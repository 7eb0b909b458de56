/*
 * Links the button to the storage of one car at a time. Changes in the storage show or hide it,
 * and a press travels through the clicked event to the storage, so others can listen to the same
 * event.
 */
#include "ui/ride/hud/PowerUpButton.h"

#include "combat/powerups/PowerupStorage.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/views/ViewExtensions.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(PowerUpButton, BASES(View<Powerup::Pointer>) FIELDS(labele, button))

void PowerUpButton::OnInit() {
    AddToThis(button->Clicked().Add([this] { clicked.Raise(); }));
}

void PowerUpButton::Assign(VehicleController& vehicle) {
    const Handle<PowerupStorage> storage = vehicle.Get<PowerupStorage>();
    if (!storage) return;
    // Otherwise a press would also activate the powerup of the car before.
    carEvents.Clear();
    carEvents.Add(storage->ValueChanged().Subscribe([this](const Powerup::Pointer& powerup) { Assign(powerup); }));
    carEvents.Add(clicked.Subscribe([storage] {
        // The storage may be gone by the time of the press.
        if (storage) storage->Activate();
    }));
    carEvents.Add(vehicle.Crashed().Subscribe([this](const DamageSource&) {
        // After this, no late change in the storage can bring the button back.
        carEvents.Clear();
        ViewExtensions::Hide(this);
    }));
}

void PowerUpButton::OnAssign(const Powerup::Pointer& powerup) {
    if (powerup) labele->Show(*powerup);
    ViewExtensions::SetShowing(this, powerup != nullptr);
}

}  // namespace Vrumble
