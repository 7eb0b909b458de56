#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "vehicles/IVehicleInfo.h"

namespace Vrumble {

class CarStore;
class PlayableArcadeCarAsset;
class Rarity;

/// Finds the cars that players can own. Its maps are made once, from the car store.
class VehicleCatalogue {
public:
    static CarStore& Store();
    /// The playable cars by model name, in the store's order.
    static const OrderedMap<std::string, PlayableArcadeCarAsset*>& PlayableVehicles();
    /// The model names by the names of their rarities.
    static const OrderedMap<std::string, std::vector<std::string>>& GroupedByRarity();
    static OrderedMap<std::string, std::vector<std::string>> GetGroupedByRarity();

    /// `modelNames` becomes the cars of that rarity; it stays empty when there are none.
    static bool HasCarsInRarityGroups(const std::string& rarityName, std::vector<std::string>& modelNames);
    static bool HasCarsInRarityGroups(const Rarity& rarity, std::vector<std::string>& modelNames);

    /// Null for a name that no car has.
    static PlayableArcadeCarAsset* GetCarAsset(const std::string& modelName);
    static PlayableArcadeCarAsset* GetCarAsset(const IVehicleInfo& info) { return GetCarAsset(info.ModelName()); }
    /// The store's first car for a name that no car has.
    static PlayableArcadeCarAsset& GetVehicleAsset(const std::string& modelName);
    static PlayableArcadeCarAsset& GetVehicleAsset(const IVehicleInfo& info) {
        return GetVehicleAsset(info.ModelName());
    }
    /// The car that goes for the next ride.
    static PlayableArcadeCarAsset& GetCurrentPlayerAsset();
};

}  // namespace Vrumble
