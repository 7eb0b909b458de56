/*
 * Replaces the projectile's direct damage with an explosion at the point of the hit. The victims
 * come from Boom, and the colliders listed in the hit are not used.
 */
#include "combat/weapons/attacks/ExplosionProjectileAttacker.h"

#include "combat/weapons/IWeapon.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "combat/weapons/projectiles/HitResult.h"
#include "engine/physics/Body.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(ExplosionPojectileAttakerCreator, BASES(PojectileAttakerCreator) FIELDS(explosion))

std::shared_ptr<IAttackProvider> ExplosionPojectileAttakerCreator::Create() const {
    return std::make_shared<ExplosionProjectileAttacker>(projectile, explosion);
}

void ExplosionProjectileAttacker::OnInit(const IWeapon& weapon) {
    explosion.Init(weapon);
    // The initiator is taken from the damage, which the base has filled in by now.
    explosion.SetInitiator(damage.source.Initiator());
}

void ExplosionProjectileAttacker::DontAttack(const Body& body) {
    // Both keep their own list: the base's decides what CanDamage accepts, the explosion's whom
    // the blast hurts.
    ProjectileAttacker::DontAttack(body);
    explosion.DontAttack(body);
}

AttackResult ExplosionProjectileAttacker::GetAttackResult(const HitResult& hit) {
    return {damage, explosion.Boom(hit.point)};
}

}  // namespace Vrumble::WeaponSystem
