/*
 * Takes a driverless car from its start to its wreck. OnStart completes the representation and
 * registers the car under its body, so that hits can find it. TakeDamage wears the durability
 * down, while a collision goes straight to Crash, and both end in BecomeWreck.
 */
#include "vehicles/damage/DamageableVehicleRepresentation.h"

#include "app/abtests/AbWrappers.h"
#include "engine/events/Streams.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/damage/IWreckReceiver.h"

namespace Vrumble {

DEFINE_TYPE(DamageableVehicleRepresentation, BASES(Component) FIELDS(durability))

void DamageableVehicleRepresentation::OnStart() {
    // A representation given through Init before the start is kept if it is valid.
    if (!representation.IsValid())
        representation = {Name(), Get<VehiclePhysicalModel>(), GetInChildren<IVehicleView>()};
    Owner().SetTag(AbWrappers::neutral_cars::GetTagForNeutralCar());
    if (const auto* body = Get<Body>()) DamageableRegistry::TryRegister(*this, *body);
}

DamageResult DamageableVehicleRepresentation::TakeDamage(const Damage& damage) {
    if (IsDestroyed()) return {};
    durability -= damage.amount;
    // The first value is what has been lost and can exceed 1: a hit of 4 on a durability of 1
    // gives 1 - (-3) = 4.
    if (representation.view) representation.view->OnIntegrityChanged(1 - durability, 1);
    const bool isFatal = IsDestroyed();
    damageTaked.Raise(damage);
    if (isFatal) BecomeWreck(damage.source);
    return {.effectiveAmount = damage.amount, .isFatal = isFatal};
}

void DamageableVehicleRepresentation::Crash(const DamageSource& source) {
    if (!IsDestroyed()) BecomeWreck(source);
}

void DamageableVehicleRepresentation::BecomeWreck(const DamageSource& source) {
    constexpr double WreckLifetime = 10;  // seconds
    // Crash arrives here with durability left. At 0 before anyone is told, a listener that calls
    // Crash or TakeDamage again finds a wreck and changes nothing.
    durability = 0;
    if (representation.physicalModel) representation.physicalModel->OnCrash();
    if (representation.view) representation.view->OnCrash(source);
    // The registry listens to this and drops the car, so the receiver below hears of it when hits
    // no longer find the car.
    crashed.Raise(source);
    if (auto* receiver = GetInParents<IWreckReceiver>()) receiver->OnWrecked(source);
    Own(Streams::Timer(WreckLifetime).Subscribe([this](Unit) { Owner().SetActive(false); }));
}

void DamageableVehicleRepresentation::OnCollisionEnter(const Collision& collision) {
    Crash(DamageSource::FromCollision(collision));
}

}  // namespace Vrumble
