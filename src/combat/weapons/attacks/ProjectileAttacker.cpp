/*
 * Sends out a copy of the projectile template for each attack and deals the damage when the copy
 * reports a hit. Subclasses change what a hit means through OnProjectileHit, or its result through
 * GetAttackResult.
 */
#include "combat/weapons/attacks/ProjectileAttacker.h"

#include "combat/weapons/attacks/IAttackProvider.h"
#include "combat/weapons/projectiles/HitResult.h"
#include "combat/weapons/projectiles/Projectile.h"
#include "engine/math/Vector3.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(PojectileAttakerCreator, BASES(AttackProviderCreator) FIELDS(projectile))

std::shared_ptr<IAttackProvider> PojectileAttakerCreator::Create() const {
    return std::make_shared<ProjectileAttacker>(projectile);
}

std::string PojectileAttakerCreator::FindFault() const {
    return projectile ? projectile->FindFault() : "it has no projectile";
}

void ProjectileAttacker::Attack(const Transform& attackOrigin) {
    Projectile& projectile = *Instantiate(*projectileTemplate, {attackOrigin.Position(), attackOrigin.Rotation()});
    projectile.Init();
    projectile.Launch(Vector3::Zero());
    // The attacker has to be held by a shared_ptr, as Create makes it, or shared_from_this throws.
    // It yields a pointer to the base class, so this is captured as well to reach OnProjectileHit.
    projectile.Own(
        projectile.Hit().Subscribe([this, alive = shared_from_this()](const HitResult& hit) { OnProjectileHit(hit); }));
    // The whole scene object goes, not just the projectile component.
    projectile.Own(projectile.WorkEnded().Subscribe([](Projectile& done) { Destroy(&done.Owner()); }));
}

void ProjectileAttacker::OnProjectileHit(const HitResult& hit) {
    OnAttackProvided(GetAttackResult(hit));
}

AttackResult ProjectileAttacker::GetAttackResult(const HitResult& hit) {
    return {damage, GetDamageResults(hit.rawData)};
}

}  // namespace Vrumble::WeaponSystem
