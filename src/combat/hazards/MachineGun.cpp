/*
 * Fires rays at a steady rate while activated and hurts what they hit according to the distance.
 * OnActivate counts down to the next shot in physics steps, and Fire casts the ray, deals the
 * damage and moves the one shared impact effect to the spot.
 */
#include "combat/hazards/MachineGun.h"

#include <exception>

#include "core/effects/ActiveStateEffect.h"
#include "engine/events/Streams.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/damage/IDamageable.h"

namespace Vrumble {

DEFINE_TYPE(MachineGun, BASES(Gun) FIELDS(damage, armorIgnore, shotPerSecond, muzzleEffect, shotEffect))

void MachineGun::OnCreate() {
    // Detached so that the effect stays at the point of impact while the gun turns. It no longer
    // belongs to the gun's object then, which is why OnDestroy removes it.
    if (shotEffect) shotEffect->GetTransform().SetParent(nullptr);
}

void MachineGun::OnDestroy() {
    if (shotEffect) Destroy(&shotEffect->Owner());
}

void MachineGun::OnActivate() {
    if (muzzleEffect) muzzleEffect->Activate();
    disposables.Add(Streams::EveryPhysicsStep().Subscribe([this, untilShot = 1 / shotPerSecond](Unit) mutable {
        untilShot -= Time::PhysicsStep();
        // Half a step of tolerance picks the step nearest to the due time. With 10 shots a second
        // and steps of 0.02 s, every fifth step fires.
        if (untilShot > Time::PhysicsStep() / 2) return;
        // Added, not reset, so the remainder carries over: steps of 0.03 s give shots after 3, 4
        // and 3 steps, which is three in 0.3 s.
        untilShot += 1 / shotPerSecond;
        try {
            Fire();
        } catch (const std::exception& error) {
            Console::Error("error in " + Name() + '\n' + error.what());
            // Stops the gun, or the same error could come back with each shot.
            Deactivate();
        }
    }));
}

void MachineGun::OnDeactivate() {
    if (muzzleEffect) muzzleEffect->Deactivate();
    if (shotEffect) shotEffect->Deactivate();
}

void MachineGun::Fire() {
    constexpr float ShotEffectTime = 0.1f;  // seconds
    const auto hit = Physics::CastRay(MuzzlePoint(), Forward(), range, layerMask, Triggers::Ignored);
    if (!hit) return;
    if (IDamageable* victim = DamageableRegistry::Find(hit->body.Get())) victim->TakeDamage(CalcDamage(hit->distance));
    // The damage is dealt by now; a gun without the effect still hurts.
    if (!shotEffect) return;
    shotEffect->GetTransform().SetPosition(hit->point);
    shotEffect->GetTransform().LookAt(GetTransform().Position());
    shotEffect->Activate(ShotEffectTime);
}

Damage MachineGun::CalcDamage(float distance) const {
    return {.amount = GetDamageAmount(distance), .armorIgnore = armorIgnore, .source = DamageSource::Create(*this)};
}

}  // namespace Vrumble
