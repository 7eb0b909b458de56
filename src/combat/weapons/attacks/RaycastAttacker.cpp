/*
 * Casts one ray from the muzzle, as long as the weapon's range, and tries to hurt what it meets
 * first. There is at most one victim, and a miss returns an empty list that Attack still reports.
 */
#include "combat/weapons/attacks/RaycastAttacker.h"

#include "combat/weapons/IWeapon.h"
#include "combat/weapons/WeaponData.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(RaycastAttackerCreator, BASES(AttackProviderCreator) FIELDS(layerMask, hitEffect))

std::shared_ptr<IAttackProvider> RaycastAttackerCreator::Create() const {
    return std::make_shared<RaycastAttacker>(layerMask, hitEffect);
}

void RaycastAttacker::OnInit(const IWeapon& weapon) {
    range = weapon.Data().range;
}

std::vector<DamageResult> RaycastAttacker::GetDamageResults(const Transform& attackOrigin) {
    std::vector<DamageResult> results;
    if (const auto hit =
            Physics::CastRay(attackOrigin.Position(), attackOrigin.Forward(), range, layerMask, Triggers::Ignored)) {
        // Shown before the victim is looked for, so a wall gets its effect too.
        ShowHit(hit->point, hit->normal);
        TryAttack(*hit->collider, results);
    }
    return results;
}

}  // namespace Vrumble::WeaponSystem
