/*
 * Plays a projectile's hit effect and stops its trail, and cuts both loose from the projectile so
 * that they can outlast it.
 */
#include "combat/weapons/projectiles/ProjectileView.h"

#include "combat/weapons/projectiles/HitResult.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(ProjectileView, BASES(Component))
DEFINE_TYPE(SimpleProjectileView, BASES(ProjectileView) FIELDS(hitEffect, trail))

namespace {

// Without a parent the effect no longer goes when the projectile does, so its own object is set to
// be destroyed.
void LeaveBehind(Particles& effect) {
    constexpr float SecondsToLinger = 5;
    effect.GetTransform().SetParent(nullptr);
    DestroyAfter(&effect.Owner(), SecondsToLinger);
}

}  // namespace

void SimpleProjectileView::OnHit(const HitResult& result) {
    if (!hitEffect) return;
    Transform& place = hitEffect->GetTransform();
    // Turns the effect on from its present rotation, so that its up axis ends along the surface
    // normal.
    place.SetPositionAndRotation(result.point, Quaternion::FromTo(place.Up(), result.normal) * place.Rotation());
    hitEffect->SetVelocity({});
    hitEffect->Play();
    // A further hit finds no parent, and replays the effect without a second order to destroy it.
    if (place.Parent()) LeaveBehind(*hitEffect);
}

void SimpleProjectileView::OnWorkEnded() {
    if (!trail) return;
    trail->Stop();
    LeaveBehind(*trail);
}

}  // namespace Vrumble::WeaponSystem
