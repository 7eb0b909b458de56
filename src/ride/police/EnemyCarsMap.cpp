/*
 * Finds a car asset by its name, with a whole match ahead of a partial one.
 */
#include "ride/police/EnemyCarsMap.h"

#include "engine/base/Text.h"

namespace Vrumble {

VehicleAsset* EnemyCarsMap::GetFromName(std::string_view name) const {
    VehicleAsset* similar = nullptr;
    for (VehicleAsset* asset : _assets) {
        if (!asset || !ContainsIgnoringCase(asset->Name(), name)) continue;
        // A contained name of equal length is the whole name. For "cop", "CopHeavy" is remembered,
        // but a later "Cop" wins.
        if (asset->Name().size() == name.size()) return asset;
        if (!similar) similar = asset;
    }
    return similar;
}

std::string EnemyCarsMap::Convert(const VehicleAsset& asset) {
    return asset.Name();
}

}  // namespace Vrumble
