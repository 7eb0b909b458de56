/*
 * Gathers the weapons that can be picked up from the configured collections, either for one type
 * or for all, and lets developers mount one by key.
 */
#include "combat/weapons/assets/PowerapableWeaponsSettings.h"

#include <optional>

#include "combat/DebugKeys.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(PowerapableWeaponsSettings, BASES(ScriptableSettings<PowerapableWeaponsSettings>) FIELDS(data))

std::vector<WeaponEntry> PowerapableWeaponsSettings::GetAvailables(WeaponCollectionType collectionType) const {
    // The entries are copied, so a caller may shuffle its list, as `PlaceRandomAvailableWeapon`
    // does, without disturbing the settings. Several collections of the same type are joined in
    // their order, and a type without one gives an empty list.
    std::vector<WeaponEntry> result;
    for (const WeaponCollection& collection : data)
        if (collection.collectionType == collectionType)
            result.insert(result.end(), collection.weapons.begin(), collection.weapons.end());
    return result;
}

std::vector<WeaponEntry> PowerapableWeaponsSettings::All() const {
    std::vector<WeaponEntry> result;
    for (const WeaponCollection& collection : data)
        result.insert(result.end(), collection.weapons.begin(), collection.weapons.end());
    return result;
}

void PowerapableWeaponsSettings::ProcessDebugInput() {
    const VehicleController* player = VehicleRegistry::CurrentPlayer();
    // Without a player in the game the installer stays null, and the keys do nothing.
    WeaponSystemInstaller* installer =
        CarExtensions::IsInGame(player) ? WeaponExtensions::TryGetWeaponSystem(*player) : nullptr;
    const std::optional<std::size_t> index = DebugKeys::ChosenIndex();
    if (!installer || !index) return;
    const std::vector<WeaponEntry> all = Current().All();
    // The index counts from 0, so with nine entries an index of 9 is ignored. The weapon is
    // mounted as a powerup and thus replaces the others.
    if (*index < all.size()) installer->TryInstallWeapon(all[*index], true);
}

}  // namespace Vrumble::WeaponSystem
