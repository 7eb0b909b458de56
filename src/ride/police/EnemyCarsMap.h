#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "vehicles/catalogue/assets/VehicleAsset.h"

namespace Vrumble {

/// The cars that the server may send after the player, by the names of their assets.
class EnemyCarsMap {
    REFLECT_RECORD(EnemyCarsMap, FIELDS(_assets))

public:
    /// Capital letters don't count, and a part of the name will do when none has all of it. Null for a name that fits
    /// nowhere.
    VehicleAsset* GetFromName(std::string_view name) const;

    // Between a car and what the server calls it.
    static std::string Convert(const VehicleAsset& asset);
    VehicleAsset* ConvertBack(std::string_view name) const { return GetFromName(name); }

private:
    std::vector<Handle<VehicleAsset>> _assets;
};

}  // namespace Vrumble
