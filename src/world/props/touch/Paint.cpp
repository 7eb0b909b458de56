/*
 * Tints the paint and its splash particles alike on creation, then reacts to whatever solid
 * collider enters.
 */
#include "world/props/touch/Paint.h"

#include "engine/physics/Collider.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/view/WheeledVehicleView.h"

namespace Vrumble {

DEFINE_TYPE(Paint, BASES(Component) FIELDS(color, effects, systemRenderer, sound, renderer))

void Paint::OnCreate() {
    for (Renderer* each : {renderer.Get(), systemRenderer.Get()})
        if (each) each->GetMaterial()->SetColor(color);
}

void Paint::OnTriggerEnter(Collider& other) {
    constexpr float TrailTime = 5;  // seconds
    constexpr int Splashes = 10;
    if (other.IsTrigger()) return;
    // Coloured skids need a car with a wheeled view. Anything else that enters skips this step but
    // still sets off the sound and the splash.
    if (const VehicleController* car = CarExtensions::GetCar(other))
        if (auto* view = dynamic_cast<WheeledVehicleView*>(car->View())) view->SetColorSkid(color, TrailTime);
    if (sound) sound->Play();
    if (effects) effects->Emit(Splashes);
}

}  // namespace Vrumble
