/*
 * Runs a vehicle as one whole: driving input goes to the engine and then to the view, damage goes
 * to the hull, and what hull and engine report comes back as the vehicle's own events. `Assemble`
 * has to come first, since it moves the parts in and makes the subscriptions that the other
 * methods count on. A wreck starts with the hull's notice, which leads to `OnHullCrash`.
 */
#include "vehicles/VehicleController.h"

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/events/Streams.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(VehicleController, BASES(Component))

namespace {

void RequireAll(const VehicleParts& parts) {
    if (const std::string missing = parts.FindMissing(); !missing.empty()) throw ArgumentError(missing);
}

}  // namespace

// Goes through all parts instead of stopping at the first gap, so one error names everything: a
// blank name and no view give "invalid name; invalid view; ".
std::string VehicleParts::FindMissing() const {
    std::string missing;
    if (IsBlank(representation.modelName)) missing += "invalid name; ";
    if (!representation.physicalModel || !representation.physicalModel->GetBody()) missing += "invalid model; ";
    if (!representation.view) missing += "invalid view; ";
    if (!engine) missing += "invalid engine; ";
    if (!hull) missing += "invalid hull; ";
    return missing;
}

SceneObject& VehicleController::HomeOf(const VehicleParts& parts) {
    // Checked before the model is dereferenced. `Create` comes here first, so with a part missing
    // no controller is added to the object.
    RequireAll(parts);
    return parts.representation.physicalModel->Owner();
}

void VehicleController::Assemble(VehicleParts parts) {
    // Checked again because a derived class can call this without going through `Create`.
    RequireAll(parts);
    representation = std::move(parts.representation);
    hull = std::move(parts.hull);
    engine = std::move(parts.engine);
    hull->Crashed().Subscribe([this](const DamageSource& source) { OnHullCrash(source); }).KeepForever();
    hull->IntegrityChanged()
        .Subscribe([this] {
            if (View()) View()->OnIntegrityChanged(hull->TakedDamage(), hull->Integrity());
        })
        .KeepForever();
    engine->Stopped().Subscribe([this] { turnedOff.Raise(); }).KeepForever();
}

void VehicleController::OnDestroy() {
    // There is no engine when `Assemble` never ran or threw.
    if (engine) engine->Stop();
}

void VehicleController::Launch() {
    // Set before the notices go out, so a listener of `Started` that asks for the lifetime gets
    // that of this launch.
    launchTime = Time::Now();
    EnablePhysics();
    engine->Start();
    started.Raise();
    if (View()) View()->OnLaunch();
}

void VehicleController::TurnOff() {
    engine->Stop();
    if (View()) View()->OnStop();
}

double VehicleController::Lifetime() const {
    return Time::Now() - launchTime;
}

Stream<Unit> VehicleController::ObserveEveryWorkUpdate() {
    // The stream can outlast the vehicle, so the filter holds a handle and lets nothing through
    // once the vehicle is gone.
    return Streams::EveryFrame().Where([self = Handle(this)](Unit) { return self && self->engine->IsRunning(); });
}

void VehicleController::SetDrivingInput(DrivingInput input) {
    engine->SetDrivingInput(input);
    if (View()) View()->OnReceiveDriveInput(input, GetSpeedCoeff());
    inputReceived.Raise(input);
}

float VehicleController::GetSpeedCoeff() const {
    // A speed of 15 with a maximum of 60 gives 0.25. Without a model it is 0.
    return PhysicalModel() ? PhysicalModel()->GetSpeed() / engine->MaxSpeed() : 0;
}

DamageResult VehicleController::TakeDamage(const Damage& damage) {
    const DamageResult result = hull->TakeDamage(damage);
    // Raised whatever the result was, and after the hull has dealt with the hit.
    damageTaked.Raise(damage);
    return result;
}

void VehicleController::OnHullCrash(const DamageSource& source) {
    // Everything here is told before `Crashed` goes out, so its listeners find the engine stopped
    // and the model and view already informed.
    TurnOff();
    if (PhysicalModel()) PhysicalModel()->OnCrash();
    if (View()) View()->OnCrash(source);
    crashed.Raise(source);
}

}  // namespace Vrumble
