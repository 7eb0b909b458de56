/*
 * Wears a weapon down by the results its provider reports, not by the calls to `Attack`. Once no
 * durability is left, an attack only raises `Wasted`.
 */
#include "combat/weapons/controllers/MeleeWeaponController.h"

#include <utility>

#include "combat/weapons/MountingPoint.h"
#include "combat/weapons/attacks/AttackResult.h"
#include "combat/weapons/attacks/IAttackProvider.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(MeleeWeaponController, BASES(WeaponController))
DEFINE_TYPE(SimpleMeleeWeaponController, BASES(MeleeWeaponController))

void MeleeWeaponController::Init(const MeleeWeaponData& meleeData, std::shared_ptr<IAttackProvider> provider,
                                 const MountingPoint& point) {
    data = meleeData;
    currentDurability = int(data.durability);
    Mount(std::move(provider), point);
}

void MeleeWeaponController::Attack() {
    if (!CanAttack()) return InvokeWasted();
    WeaponController::Attack();
}

void MeleeWeaponController::OnAttackProvided(const AttackResult& result) {
    if (IsWasteable() || !result.IsEmpty()) {
        --currentDurability;
        // The strike is told before the wear is checked: at durability 1 it drops to 0,
        // `StrikeSucceed` is raised, then `Wasted`.
        WeaponController::OnAttackProvided(result);
    }
    if (!CanAttack()) InvokeWasted();
}

}  // namespace Vrumble::WeaponSystem
