/*
 * Adds ammunition checks to the common weapon asset and has a creator build the gun from the
 * tuning, the view and an attack provider.
 */
#include "combat/weapons/assets/GunAsset.h"

#include <utility>

#include "app/online/RemoteConfig.h"
#include "combat/weapons/IWeapon.h"
#include "combat/weapons/MountingPoint.h"
#include "combat/weapons/assets/WeaponControllerCreator.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "combat/weapons/controllers/WeaponController.h"
#include "core/storage/Serializers.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(GunAsset, BASES(WeaponAsset) FIELDS(data, gunCreator))

std::string GunAsset::GetData() const {
    return Serializers::JsonPlain(data);
}

void GunAsset::UpdateData(const std::string& dataKey) {
    // `FindFault` is asked at each mounting, so fetched tuning with a clip size of 0 keeps the gun
    // off cars from then on.
    RemoteConfig::TryGetFromBundle(dataKey, data);
}

std::string GunAsset::FindFault() const {
    // Only the first fault is reported, the gun's own before the common ones.
    if (data.clipSize < 1) return "its clip size is 0";
    if (data.ammoSize < 1) return "it has no ammunition";
    return WeaponAsset::FindFault();
}

IWeapon& GunAsset::CreateController(const MountingPoint& point, std::shared_ptr<IAttackProvider> provider) {
    // The default is stored in the asset, so later calls reuse it. `view` must be set here, which
    // `FindFault` has checked when an installer mounts the gun.
    if (!gunCreator) gunCreator = GetDefaultGunCreator();
    return gunCreator->CreateController(data, *view, std::move(provider), point);
}

}  // namespace Vrumble::WeaponSystem
