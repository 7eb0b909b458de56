/*
 * Runs a shock wave as a routine that pushes and hurts in every physics step until its duration is
 * over. Explode and ExplodeAndDestroy start it themselves, whereas Caboom and CaboomAndDestroy
 * hand the routine to the caller; all four end up in Wave, which calls Step. Init and SetExclusion
 * return the object for chaining and belong before the start, though Step reads the fields afresh
 * each time.
 */
#include "combat/explosions/ExplosionDamager.h"

#include <algorithm>

#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/ForceMode.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"
#include "engine/time/DelayedCalls.h"
#include "engine/time/Time.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageSource.h"

namespace Vrumble {

DEFINE_TYPE(ExplosionDamager, BASES(Component) FIELDS(position, duration, radius, upwardsModifier, pushForceMultiplier,
                                                      damage) CALLS(Explode, ExplodeAndDestroy, Destroy))

ExplosionDamager& ExplosionDamager::Init(float newDuration, float newRadius, float newUpwardsModifier,
                                         float newDamage) {
    duration = newDuration;
    radius = newRadius;
    upwardsModifier = newUpwardsModifier;
    damage = newDamage;
    return *this;
}

ExplosionDamager& ExplosionDamager::Init(Vector3 newPosition, float newDuration, float newRadius,
                                         float newUpwardsModifier, float newDamage) {
    position = newPosition;
    return Init(newDuration, newRadius, newUpwardsModifier, newDamage);
}

ExplosionDamager& ExplosionDamager::SetExclusion(const std::vector<Body*>& bodies) {
    exclusions.clear();
    // Ids are kept instead of pointers, so a body may go away while it is excluded.
    for (const Body* body : bodies)
        if (body) exclusions.insert(body->Id());
    return *this;
}

void ExplosionDamager::Explode() {
    Run(Caboom());
}

void ExplosionDamager::ExplodeAndDestroy() {
    Run(CaboomAndDestroy());
}

Routine ExplosionDamager::Caboom() {
    return Wave(this, false);
}

Routine ExplosionDamager::CaboomAndDestroy() {
    return Wave(this, true);
}

void ExplosionDamager::Destroy() {
    Engine::Destroy(&Owner());
}

// Static with a handle, because the routine can outlive the component while it waits.
Routine ExplosionDamager::Wave(Handle<ExplosionDamager> damager, bool thenDestroy) {
    constexpr float AfterglowSeconds = 3;
    if (!damager) co_return;
    // The middle is fixed in world space at the start, so the wave doesn't follow a moving object.
    const auto push = [damager, point = damager->GetTransform().ToWorld(damager->position), age = 0.f](Unit) mutable {
        // The age is checked before it grows: a duration of 1 with steps of 0.25 s gives five
        // pushes, and a duration of 0 still gives one. Deactivating the component ends the wave
        // for good.
        if (!damager->IsActive() || age > damager->duration) return false;
        damager->Step(point);
        age += Time::PhysicsStep();
        return true;
    };
    const Disposable pushing = damager->Own(Streams::EveryPhysicsStep().TakeWhile(push).Subscribe());
    while (!pushing.IsDisposed()) co_await NextFrame();
    // The call goes by name, so the string must match the entry in the type's CALLS list.
    if (damager && thenDestroy) DelayedCalls::Schedule(*damager, "Destroy", AfterglowSeconds);
}

void ExplosionDamager::Step(Vector3 point) {
    constexpr float NearestSquared = 1e-4f;  // m²; keeps the damage finite in the very middle
    // Starting from a copy of the exclusions lets one insert reject both excluded bodies and those
    // already met through another collider.
    std::unordered_set<ObjectId> handled = exclusions;
    for (const Collider* collider : Physics::OverlapSphere(point, radius)) {
        Body* body = collider->GetBody();
        if (!body || !handled.insert(body->Id()).second) continue;
        // Scaling by mass gives light and heavy bodies the same acceleration: 1000 kg times 100 is
        // 100000 N.
        body->AddExplosion(body->Mass() * pushForceMultiplier, point, radius, upwardsModifier, ForceMode::Force);
        if (VehicleController* car = CarExtensions::GetCar(body)) {
            const float squared = std::max(NearestSquared, SquaredDistance(point, body->GetTransform().Position()));
            car->TakeDamage(
                {.amount = damage / (squared * squared), .source = DamageSource::FromType<ExplosionDamager>()});
        }
    }
}

}  // namespace Vrumble
