/*
 * Feeds a vehicle the input of a source on each physics step, between the vehicle's start and its
 * being turned off. Players and AI differ only in the source, so both go through CreateRider.
 */
#include "carlogic/Rider.h"

#include "carlogic/ai/AIDemeanor.h"
#include "carlogic/ai/SimpleTargetProvider.h"
#include "core/base/WhileAlive.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"
#include "vehicles/driving/TouchInput.h"

namespace Vrumble {

DEFINE_TYPE(Rider, BASES(Component))

VehicleController* Rider::Vehicle() const {
    return vehicle;
}

void Rider::TakeControl(VehicleController& value) {
    // Must come before the vehicle is replaced, so that the neutral input reaches the old one.
    Dispose();
    // Otherwise a start of the old vehicle would still set the rider driving the new one.
    vehicleEvents.Clear();
    vehicle = &value;
    vehicleEvents.Add(value.Started().Subscribe(WhileAlive(*this, [](Rider& self) { self.isDriving = true; })));
    vehicleEvents.Add(value.TurnedOff().Subscribe(WhileAlive(*this, &Rider::Dispose)));
}

void Rider::Dispose() {
    if (!isDriving) return;
    isDriving = false;
    // Empty input replaces the last one sent, which would otherwise stay in force with nobody
    // driving.
    if (vehicle) vehicle->SetDrivingInput({});
}

void Rider::OnPhysicsStep() {
    if (isDriving && vehicle) vehicle->SetDrivingInput(source());
}

Rider& RiderExtensions::CreateRider(VehicleController& vehicle, IDrivingInputSource source) {
    auto& rider = *vehicle.Owner().Add<Rider>();
    // Set before control is taken, because the physics step calls the source without a check.
    rider.SetSource(std::move(source));
    rider.TakeControl(vehicle);
    return rider;
}

Rider& RiderExtensions::CreateAIRider(VehicleController& vehicle, const AIDemeanor& demeanor,
                                      std::shared_ptr<ITargetProvider> targetProvider) {
    if (!targetProvider) targetProvider = SimpleTargetProvider::Default();
    return CreateRider(vehicle, demeanor.StartProcesses(vehicle, std::move(targetProvider)));
}

DrivingInput DriveInputSources::PlayerInput() {
    return TouchInput::GetInput();
}

}  // namespace Vrumble
