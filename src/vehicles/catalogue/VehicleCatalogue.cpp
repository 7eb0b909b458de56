/*
 * Finds cars by model name and groups model names by rarity, on top of the current car store. The
 * maps are static locals, filled at the first call and shared by later ones. Searches by name end
 * in GetCarAsset, to which GetVehicleAsset adds a fallback.
 */
#include "vehicles/catalogue/VehicleCatalogue.h"

#include "core/collections/CollectionsExtensions.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

CarStore& VehicleCatalogue::Store() {
    return CarStore::Current();
}

const OrderedMap<std::string, PlayableArcadeCarAsset*>& VehicleCatalogue::PlayableVehicles() {
    static FirstUse<const OrderedMap<std::string, PlayableArcadeCarAsset*>> map(Store().GetPlayables());
    return map;
}

const OrderedMap<std::string, std::vector<std::string>>& VehicleCatalogue::GroupedByRarity() {
    // Later calls return this same map, so a car whose rarity changes after the first call stays
    // in its old group.
    static FirstUse<const OrderedMap<std::string, std::vector<std::string>>> map(GetGroupedByRarity());
    return map;
}

OrderedMap<std::string, std::vector<std::string>> VehicleCatalogue::GetGroupedByRarity() {
    OrderedMap<std::string, std::vector<std::string>> groups;
    for (const PlayableArcadeCarAsset* car : Store().GetAssets()) {
        const Rarity* rarity = car->Metadata().GetRarity();
        // GetRarity falls back to the default rarity, so the empty name gathers cars only when
        // there is no default either.
        groups[rarity ? rarity->Name() : ""].push_back(car->ModelName());
    }
    return groups;
}

bool VehicleCatalogue::HasCarsInRarityGroups(const std::string& rarityName, std::vector<std::string>& modelNames) {
    // The group is copied, so a caller may change its list without harm to the shared map.
    modelNames = GetValueOrDefault(GroupedByRarity(), rarityName);
    return !modelNames.empty();
}

bool VehicleCatalogue::HasCarsInRarityGroups(const Rarity& rarity, std::vector<std::string>& modelNames) {
    return HasCarsInRarityGroups(rarity.Name(), modelNames);
}

PlayableArcadeCarAsset* VehicleCatalogue::GetCarAsset(const std::string& modelName) {
    return GetValueOrDefault(PlayableVehicles(), modelName);
}

PlayableArcadeCarAsset& VehicleCatalogue::GetVehicleAsset(const std::string& modelName) {
    PlayableArcadeCarAsset* car = GetCarAsset(modelName);
    // The fallback counts on a store with at least one car.
    return car ? *car : Store().GetAssetAt(0);
}

PlayableArcadeCarAsset& VehicleCatalogue::GetCurrentPlayerAsset() {
    return GetVehicleAsset(Wealth::Total().GetGarage().LastUsedCar());
}

}  // namespace Vrumble
