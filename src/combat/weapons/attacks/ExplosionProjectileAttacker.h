/*
 * Declares the attacker whose projectiles explode, and the creator that hands it a projectile
 * template and an explosion. Both are also bases for the placed bomb, which changes only how a hit
 * is handled.
 */
#pragma once

#include <memory>

#include "combat/explosions/Explosion.h"
#include "combat/weapons/attacks/AttackResult.h"
#include "combat/weapons/attacks/ProjectileAttacker.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Body;
}

namespace Vrumble::WeaponSystem {

struct HitResult;
class IAttackProvider;
class IWeapon;
class Projectile;

/// Launches a projectile that explodes where it hits.
class ExplosionProjectileAttacker : public ProjectileAttacker {
public:
    ExplosionProjectileAttacker(Handle<Projectile> projectileTemplate, const Explosion& explosion)
        : ProjectileAttacker(projectileTemplate), explosion(explosion) {}

    void DontAttack(const Body& body) final;

protected:
    void OnInit(const IWeapon& weapon) final;
    AttackResult GetAttackResult(const HitResult& hit) final;

private:
    // A copy of the creator's explosion, because OnInit and DontAttack change it while the
    // creator's own serves as the pattern for later providers.
    Explosion explosion;
};

class ExplosionPojectileAttakerCreator : public PojectileAttakerCreator {
    DECLARE_TYPE(ExplosionPojectileAttakerCreator)
public:
    std::shared_ptr<IAttackProvider> Create() const override;

protected:
    Explosion explosion;  ///< its damage and armour ignore come from the weapon
};

}  // namespace Vrumble::WeaponSystem
