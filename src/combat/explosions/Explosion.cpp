/*
 * Finds the cars in a sphere, damages and pushes them, and then shows the effect. Attack is the
 * path for weapons: it blows at the given place and raises an event with the results. The
 * initiator is written into each hit as its source, while spared bodies are left out before any
 * damage is dealt. Boom with a position keeps that position as the origin for later calls.
 */
#include "combat/explosions/Explosion.h"

#include <algorithm>

#include "combat/explosions/PhysicsEffects.h"
#include "combat/weapons/IWeapon.h"
#include "combat/weapons/WeaponData.h"
#include "combat/weapons/attacks/AttackResult.h"
#include "core/commands/GlobalCommands.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/base/Format.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageEffects.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(Explosion, FIELDS(layerMask, radius, force, damage, armorIgnore, useFX, effectTemplate, damagePlayer))

std::vector<DamageResult> Explosion::Boom(Vector3 position) {
    origin = position;
    return Boom();
}

std::vector<DamageResult> Explosion::Boom() const {
    std::vector<DamageResult> results;
    for (const Handle<VehicleController>& car : FindVictims()) {
        if (car && (damagePlayer || !CarExtensions::IsPlayerControlled(car)))
            results.push_back(car->TakeDamage(GetDamage()));
        // The handle is tested again because the damage may have removed the car. The push doesn't
        // depend on damagePlayer, but immune bodies go without it.
        if (car && PhysicsEffects::CanAffected(car->GetBody())) force.ImpactFromPoint(*car->GetBody(), origin);
    }
    if (useFX) ShowEffect();
    // Cars that were pushed without being hurt have no entry here.
    return results;
}

// Returns handles rather than pointers, so that Boom can notice a car that is gone by its turn.
std::vector<Handle<VehicleController>> Explosion::FindVictims() const {
    std::vector<Handle<VehicleController>> victims;
    for (const Collider* collider : Physics::OverlapSphere(origin, radius, layerMask, Triggers::Ignored)) {
        VehicleController* car = CarExtensions::GetCar(*collider);
        // The sphere yields colliders, so a car with four of them inside turns up four times and
        // is kept once.
        if (!car || std::ranges::count(victims, car, &Handle<VehicleController>::Get) > 0) continue;
        Body* body = car->GetBody();
        if (!spared.Contain(*body)) {
            // Sparing the initiator or a body that has been the player's is expected; sparing
            // another one is worth a warning.
            victims.push_back(car);
        } else if (body != initiator && !VehicleRegistry::HasBeenPlayer(body)) {
            Console::Warning(Format("Explosion with initiator {0} has {1} in exclusives",
                                    initiator ? initiator->Name() : "null", body->Name()));
        }
    }
    return victims;
}

void Explosion::ShowEffect() const {
    constexpr float EffectTime = 4;  // seconds
    if (effectTemplate) {
        DamageEffects::CreateEffect(*effectTemplate, origin, {}, {}, EffectTime);
    } else {
        DamageEffects::CreateCrashEffect(origin, {}, {}, EffectTime);
    }
    if (PhysicsExtensions::IsInCameraViewport(origin, 0)) GlobalCommands::ShakeCamera().Execute();
}

void Explosion::Init(const WeaponSystem::IWeapon& weapon) {
    damage = weapon.Data().damage;
    armorIgnore = weapon.Data().armorIgnore;
}

void Explosion::Attack(const Transform& attackOrigin) {
    // Braces evaluate from left to right, so the damage is read before the blast, and subscribers
    // hear of it when the blast is done.
    attackProvided.Raise({GetDamage(), Boom(attackOrigin.Position())});
}

void Explosion::DontAttack(const Body& body) {
    spared.Add(body);
}

void Explosion::SetInitiator(Body* value) {
    initiator = value;
}

Damage Explosion::GetDamage() const {
    // Built anew for each victim, so changes to the damage or the initiator count from the next
    // hit.
    Damage hit{.amount = damage, .armorIgnore = armorIgnore, .source = DamageSource::FromType<Explosion>()};
    hit.source.SetInitiator(initiator);
    return hit;
}

}  // namespace Vrumble
