/*
 * Fills one HitResult, which Init resets and ties to its projectile, and raises it to the
 * listeners of a hit before they learn that the work has ended.
 */
#include "combat/weapons/projectiles/ProjectileHitComponent.h"

#include "combat/weapons/projectiles/Projectile.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(ProjectileHitComponent, BASES(Component))

void ProjectileHitComponent::Init(Projectile& owner) {
    hitResult = {};
    hitResult.projectile = &owner;
}

void ProjectileHitComponent::BlowUpNow(Vector3 position) {
    hitResult.point = position;
    hit.Raise(hitResult);
    StopWork();
}

void ProjectileHitComponent::StopWork() {
    isWorking = false;
    workEnded.Raise();
}

}  // namespace Vrumble::WeaponSystem
