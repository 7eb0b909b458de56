/*
 * Finds the victims, hurts them and raises the result within one call, even when nobody was hit.
 */
#include "combat/weapons/attacks/InstantAttackProvider.h"

#include "combat/weapons/attacks/AttackResult.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

void InstantAttackProvider::Attack(const Transform& attackOrigin) {
    OnAttackProvided(AttackResult{damage, GetDamageResults(attackOrigin)});
}

void InstantAttackProvider::ShowHit(Vector3 point, Vector3 normal) const {
    // Turns the effect's up axis onto the normal, so it stands off the surface.
    if (hitEffect) Instantiate(*hitEffect, {point, Quaternion::FromTo(Vector3::Up(), normal)});
}

}  // namespace Vrumble::WeaponSystem
