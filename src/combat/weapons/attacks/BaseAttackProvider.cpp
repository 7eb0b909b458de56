/*
 * Turns touched colliders into damage and remembers which bodies the current attack has hurt.
 * CanDamage filters, TryAttack records the body and hurts it, and OnAttackProvided closes the
 * attack. A subclass that uses TryAttack has to end with OnAttackProvided, or those bodies stay
 * immune to its next attack.
 */
#include "combat/weapons/attacks/BaseAttackProvider.h"

#include "combat/weapons/IWeapon.h"
#include "combat/weapons/WeaponData.h"
#include "combat/weapons/attacks/AttackResult.h"
#include "combat/weapons/views/WeaponView.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/damage/Damageable.h"
#include "vehicles/damage/IDamageable.h"

namespace Vrumble::WeaponSystem {

void BaseAttackProvider::Init(const IWeapon& weapon) {
    // Set before OnInit, because a subclass may read the damage there, as the explosive one does
    // for its initiator.
    damage = GetDamageSource(weapon).Damage(weapon.Data().damage, weapon.Data().armorIgnore);
    OnInit(weapon);
}

DamageSource BaseAttackProvider::GetDamageSource(const IWeapon& weapon) const {
    return DamageSource::FromWeapon(weapon.View().Carrier(), weapon.Data().name);
}

void BaseAttackProvider::DontAttack(const Body& body) {
    spared.Add(body);
}

IDamageable* BaseAttackProvider::CanDamage(const Collider& collider) const {
    const Body* body = collider.GetBody();
    // The body is checked first, since both sets are keyed by it. A car touched with three
    // colliders passes here once.
    if (!body || collider.IsTrigger() || spared.Contain(*body) || attacked.contains(body->Id())) return nullptr;
    return Damageable::IsDamagable(collider);
}

bool BaseAttackProvider::TryAttack(const Collider& collider, std::vector<DamageResult>& results) {
    IDamageable* victim = CanDamage(collider);
    if (!victim) return false;
    attacked.insert(collider.GetBody()->Id());
    results.push_back(victim->TakeDamage(damage));
    return true;
}

std::vector<DamageResult> BaseAttackProvider::GetDamageResults(const std::vector<Handle<Collider>>& colliders) {
    std::vector<DamageResult> results;
    for (const Collider* collider : colliders)
        if (collider) TryAttack(*collider, results);
    return results;
}

void BaseAttackProvider::OnAttackProvided(const AttackResult& result) {
    // Cleared before the event, so a handler that attacks again at once starts with an empty set.
    attacked.clear();
    attackProvided.Raise(result);
}

}  // namespace Vrumble::WeaponSystem
