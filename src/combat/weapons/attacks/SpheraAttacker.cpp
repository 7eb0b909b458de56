/*
 * Hurts each body found in a ball ahead of the muzzle, once per attack. TryAttack sorts out
 * colliders that share a body.
 */
#include "combat/weapons/attacks/SpheraAttacker.h"

#include "combat/weapons/IWeapon.h"
#include "combat/weapons/WeaponData.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(SpheraAttackerCreator, BASES(AttackProviderCreator) FIELDS(layerMask, hitEffect))

std::shared_ptr<IAttackProvider> SpheraAttackerCreator::Create() const {
    return std::make_shared<SpheraAttacker>(layerMask, hitEffect);
}

void SpheraAttacker::OnInit(const IWeapon& weapon) {
    // The range is the ball's diameter.
    radius = weapon.Data().range / 2;
}

std::vector<DamageResult> SpheraAttacker::GetDamageResults(const Transform& attackOrigin) {
    // With a range of 4 the radius is 2 and the middle lies 2.6 ahead, so the ball reaches from
    // 0.6 to 4.6.
    const Vector3 attackPosition = attackOrigin.Position() + attackOrigin.Forward() * radius * ATTACK_ORIGIN_OFFSET;
    std::vector<DamageResult> results;
    // The effect appears once per body, at the collider that came first, and only if the damage
    // had any effect.
    for (const Collider* collider : Physics::OverlapSphere(attackPosition, radius, layerMask, Triggers::Ignored))
        if (TryAttack(*collider, results) && results.back().effectiveAmount > 0)
            ShowHit(collider->GetBounds().center, Vector3::Up());
    return results;
}

}  // namespace Vrumble::WeaponSystem
