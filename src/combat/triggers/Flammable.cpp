/*
 * Coats a car when its body enters the zone: it may slow the car, ties a blast to its crash and
 * hangs an effect on it. The visitor list lets a car with several colliders count once a visit.
 */
#include "combat/triggers/Flammable.h"

#include "combat/explosions/Explosion.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(Flammable, BASES(TriggerEnterAffector) FIELDS(slow, coatingEffect))

namespace {

void IgniteCoating(Vector3 position) {
    Explosion blast;
    blast.damage = 30;
    blast.radius = 12;
    blast.damagePlayer = false;
    blast.Boom(position);
}

}  // namespace

void Flammable::OnTriggerEnter(Collider& other) {
    if (visitors.Enter(other)) Affect(other);
}

void Flammable::Affect(Collider& collider) {
    VehicleController* car = CarExtensions::GetCar(collider);
    if (!CarExtensions::IsInGame(car)) return;
    VehicleEngine& engine = car->GetEngine();
    // Nothing gives the speed back, so 40 falls to 20 on the first visit and to 10 on the second.
    if (slow && !CarExtensions::IsPlayerControlled(car)) engine.SetMaxSpeed(engine.MaxSpeed() / 2);
    // The car owns the subscription, so it outlasts the visit, and the blast goes off where the
    // car is when it crashes.
    car->Own(car->Crashed().Subscribe([car](const DamageSource&) { IgniteCoating(car->GetTransform().Position()); }));
    if (coatingEffect) Instantiate(*coatingEffect, &car->GetTransform());
}

}  // namespace Vrumble
