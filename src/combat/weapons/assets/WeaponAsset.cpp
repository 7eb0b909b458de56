/*
 * Holds the checks and the creation step that all kinds of weapon share; `FindFault` has to pass
 * before `CreateController`, which uses the creator unchecked.
 */
#include "combat/weapons/assets/WeaponAsset.h"

#include "combat/weapons/IWeapon.h"
#include "combat/weapons/MountingPoint.h"
#include "combat/weapons/attacks/AttackProviderCreator.h"
#include "combat/weapons/views/WeaponView.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(WeaponAsset, BASES(Asset) FIELDS(view, attackProviderCreator) NEEDED(view, attackProviderCreator))

std::string WeaponAsset::FindFault() const {
    if (!view) return "it has no view";
    if (!attackProviderCreator) return "it has no attack provider creator";
    // Written as a negation so that NaN is refused along with 0 and negative rates.
    if (!(Data().attackRate > 0)) return "its attack rate is 0";
    return attackProviderCreator->FindFault();
}

// The creator is asked anew at each mounting, and the derived asset then builds the weapon around
// the provider.
IWeapon& WeaponAsset::CreateController(const MountingPoint& point) {
    return CreateController(point, attackProviderCreator->Create());
}

}  // namespace Vrumble::WeaponSystem
