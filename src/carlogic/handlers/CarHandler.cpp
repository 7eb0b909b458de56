/*
 * Ties a handler to the car on its object. OnCreate finds and registers the car, lets the derived
 * class prepare in OnAwake, arms the car and announces the handler last, so listeners meet one
 * that is set up. Init is a separate call that feeds the car from an input source in each physics
 * step.
 */
#include "carlogic/handlers/CarHandler.h"

#include "combat/weapons/WeaponSystemInstaller.h"
#include "core/base/WhileAlive.h"
#include "engine/base/FirstUse.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(CarHandler, BASES(DisposableBehaviour))

Event<CarHandler&>& CarHandler::OnCarAppeared() {
    // One event serves all handlers; it is static, so listeners can subscribe before the first car
    // exists.
    static FirstUse<Event<CarHandler&>> appeared;
    return appeared;
}

bool CarHandler::IsInGame() const {
    return CarExtensions::IsInGame(car);
}

void CarHandler::Init(IDrivingInputSource source) {
    if (!source) return;
    AddToThis(Streams::EveryPhysicsStep().Subscribe([this, source = std::move(source)](Unit) {
        // The source isn't even asked while the car is out of the game.
        if (IsInGame()) car->SetDrivingInput(source());
    }));
}

WeaponSystemInstaller* CarHandler::WeaponInstaller() const {
    return GetInChildren<WeaponSystemInstaller>();
}

void CarHandler::SetUpWeapons() {
    WeaponSystemInstaller* weapons = WeaponInstaller();
    if (!weapons) return;
    weapons->Init(Group() == CarGroup::Neutral);
    if (Group() == CarGroup::Player) weapons->ExcludeSelf();
    // The installer may be gone before the car crashes, so the call is bound to its life.
    AddToThis(car->Crashed().Subscribe(WhileAlive(*weapons, &WeaponSystemInstaller::Dispose)));
}

void CarHandler::OnCreate() {
    car = Get<VehicleController>();
    // A car without a body is treated like no car: the handler leaves before it registers,
    // subscribes or announces anything.
    if (!car || !car->GetBody()) return Destroy(this);
    VehicleRegistry::TryRegisterVehicle(*car);
    AddToThis(car->Crashed().Subscribe([this](const DamageSource& source) { OnCarDestroyed(source); }));
    OnAwake();
    SetUpWeapons();
    OnCarAppeared().Raise(*this);
}

}  // namespace Vrumble
