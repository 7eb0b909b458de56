/*
 * Keeps a projectile alive through its hits: each is passed on to the listeners, and none stops it
 * or plays its view. `BlowUpNow` or the end of the hit component's work finishes it.
 */
#include "combat/weapons/projectiles/PlacedBomb.h"

#include <utility>

#include "combat/weapons/projectiles/HitResult.h"
#include "combat/weapons/projectiles/ProjectileView.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(PlacedBomb, BASES(Projectile))

void PlacedBomb::Launch(Vector3 targetPoint) {
    if (std::exchange(launched, true)) return;
    Projectile::Launch(targetPoint);
    // Replaces the 7 s timer that the base call has just set.
    SetAutoDestroy(TIME_TO_AUTODESTROY);
}

void PlacedBomb::OnHit(const HitResult& result) {
    Hit().Raise(result);
}

void PlacedBomb::BlowUpNow() {
    if (HasEnded()) return;
    const HitResult result{.point = GetTransform().Position(), .projectile = this, .rawData = {}};
    // Must come before `EndWork`, as no hit may follow the end.
    Hit().Raise(result);
    EndWork();
    if (view) view->OnHit(result);
}

}  // namespace Vrumble::WeaponSystem
