#include "vehicles/catalogue/VehicleCatalogue.h"

#include "vehicles/driving/TouchInput.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "core/collections/CollectionsExtensions.h"
#include "core/logs/Log.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "vehicles/catalogue/CarStore.h"
#include "ride/PlayerCrash.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "carlogic/Rider.h"
#include "vehicles/catalogue/rarity/Rarity.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

CarStore& VehicleCatalogue::Store() {
    return CarStore::Current();
}

const OrderedMap<std::string, PlayableArcadeCarAsset*>& VehicleCatalogue::PlayableVehicles() {
    static const auto& map = *new OrderedMap<std::string, PlayableArcadeCarAsset*>(Store().GetPlayables());
    return map;
}

const OrderedMap<std::string, std::vector<std::string>>& VehicleCatalogue::GroupedByRarity() {
    static const auto& map = *new OrderedMap<std::string, std::vector<std::string>>(GetGroupedByRarity());
    return map;
}

OrderedMap<std::string, std::vector<std::string>> VehicleCatalogue::GetGroupedByRarity() {
    OrderedMap<std::string, std::vector<std::string>> groups;
    for (const PlayableArcadeCarAsset* car : Store().GetAssets()) {
        const Rarity* rarity = car->Metadata().GetRarity();
        groups[rarity ? rarity->Name() : ""].push_back(car->ModelName());
    }
    return groups;
}

bool VehicleCatalogue::HasCarsInRarityGroups(const std::string& rarityName, std::vector<std::string>& modelNames) {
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
    return car ? *car : Store().GetAssetAt(0);
}

PlayableArcadeCarAsset& VehicleCatalogue::GetCurrentPlayerAsset() {
    return GetVehicleAsset(Wealth::Total().GetGarage().LastUsedCar());
}

VehicleController& VehicleCatalogue::CreatePlayerFromAsset(const PlayableArcadeCarAsset& asset,
                                                           const Placement& place) {
    const std::string model = asset.ModelName();
    const int level = Garage::GetCurrentLevel(model);
    VehicleController& car =
        asset.CreateVehicle({.place = place, .level = level, .skinName = Garage::GetLastSkin(model)});
    car.View()->ActualizeProgressionElements(level);
    Rider::Create(car, TouchInput::GetInput);
    if (WeaponSystemInstaller* weapons = car.PhysicalModel()->WeaponSystem()) {
        weapons->ExcludeSelf();
        weapons->SetTargetSeeker(TargetSeeker::AITargetSeeker());
    }
    VehicleRegistry::RegisterPlayer(&car);
    VehicleRegistry::RegisterSpecialDestroyHandler(*car.GetBody(), PlayerCrash::OnPlayerCrash);
    Log::Console(Format("player spawned at {0}, {1}, {2}", place.position.x, place.position.y, place.position.z));
    return car;
}

}  // namespace Vrumble
