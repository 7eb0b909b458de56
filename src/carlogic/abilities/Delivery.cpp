/*
 * Throws one parcel again and again. Each throw puts it at the spawn point and sets a timer; after
 * the blast it is parked below the world until the next throw.
 */
#include "carlogic/abilities/Delivery.h"

#include "combat/hazards/Detonator.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(Delivery, BASES(ReloadableAbility) FIELDS(spawnPoint) FIELD_AS("template", parcelTemplate)
                          FIELDS(detonateTime, throwForce))

void Delivery::ApplyEffect() {
    if (!throwable) {
        throwable = Instantiate(*parcelTemplate, spawnPoint->Position())->Get<Detonator>();
        throwable->SetInitiator(&CarBody());
    }
    throwable->GetTransform().SetPositionAndRotation(spawnPoint->Position(), spawnPoint->Rotation());
    Body& body = *throwable->Get<Body>();
    // Undoes the parking of the last blast. Speed left from before would add to the new throw, so
    // it is cleared too.
    body.SetKinematic(false);
    body.SetVelocity({});
    throwForce.ImpactToDirection(body, GetTransform().Forward());
    Own(Streams::Timer(detonateTime).Subscribe([this](Unit) { Detonate(); }));
}

void Delivery::Detonate() {
    constexpr float OutOfSight = 100;  // m
    if (!throwable) return;
    throwable->Detonate();
    // Checked again because the blast may have destroyed the parcel; the next throw then creates
    // another.
    if (!throwable) return;
    // Kinematic, so that it stays where it is parked instead of falling on.
    throwable->Get<Body>()->SetKinematic(true);
    throwable->GetTransform().Move(-Vector3::Up() * OutOfSight, Transform::Axes::World);
}

void Delivery::OnDestroy() {
    if (throwable) Destroy(&throwable->Owner());
    ReloadableAbility::OnDestroy();
}

}  // namespace Vrumble
