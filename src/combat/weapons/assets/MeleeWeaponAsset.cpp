/*
 * Has a creator build a melee weapon from its tuning, its view and an attack provider; faults are
 * left to the common checks of `WeaponAsset`.
 */
#include "combat/weapons/assets/MeleeWeaponAsset.h"

#include <utility>

#include "app/online/RemoteConfig.h"
#include "combat/weapons/IWeapon.h"
#include "combat/weapons/MountingPoint.h"
#include "combat/weapons/assets/WeaponControllerCreator.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "combat/weapons/controllers/WeaponController.h"
#include "core/storage/Serializers.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(MeleeWeaponAsset, BASES(WeaponAsset) FIELDS(data, meleeWeaponCreator))

std::string MeleeWeaponAsset::GetData() const {
    return Serializers::JsonPlain(data);
}

// Changes the asset's own tuning, which later calls of `CreateController` pass on.
void MeleeWeaponAsset::UpdateData(const std::string& dataKey) {
    RemoteConfig::TryGetFromBundle(dataKey, data);
}

IWeapon& MeleeWeaponAsset::CreateController(const MountingPoint& point, std::shared_ptr<IAttackProvider> provider) {
    // The default is filled in on first use and kept for later calls. `view` is dereferenced
    // below, so `FindFault` has to pass before this is called.
    if (!meleeWeaponCreator) meleeWeaponCreator = GetDefaultMeleeCreator();
    return meleeWeaponCreator->CreateController(data, *view, std::move(provider), point);
}

}  // namespace Vrumble::WeaponSystem
