/*
 * Puts a copy of the missile template before the muzzle at each activation and sends it off along
 * the barrel.
 */
#include "combat/hazards/Cannon.h"

#include "combat/DesignerMistake.h"
#include "combat/hazards/Missile.h"
#include "core/effects/ActiveStateEffect.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(Cannon, BASES(Gun) FIELDS(missileTemplate, missileVelocity, missileLifetime, muzzleFire))

void Cannon::OnStart() {
    if (!missileTemplate) ReportDesignerMistake(*this, "the cannon has no missile template");
}

void Cannon::OnActivate() {
    constexpr float MuzzleFireTime = 0.5f;  // seconds
    Fire();
    if (muzzleFire) muzzleFire->Activate(MuzzleFireTime);
}

void Cannon::Fire() {
    if (!missileTemplate) return;
    // One unit ahead of the muzzle, already turned the way the gun points.
    Missile& missile = *Instantiate(*missileTemplate, {MuzzlePoint() + Forward(), GetTransform().Rotation()});
    if (Body* body = missile.GetBody()) body->SetVelocity(Forward() * missileVelocity);
    // Ends the flight of a missile that hits nothing, and removes one that has detonated, since
    // that only switches its object off.
    DestroyAfter(&missile.Owner(), missileLifetime);
}

}  // namespace Vrumble
