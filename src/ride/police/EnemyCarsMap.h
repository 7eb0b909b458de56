#pragma once

#include <string_view>
#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "vehicles/catalogue/assets/VehicleAsset.h"

namespace Vrumble {

/// The cars that the server may send after the player, by the names of their assets.
class EnemyCarsMap {
    REFLECT_RECORD(EnemyCarsMap, FIELDS(assets))

public:
    /// Capital letters don't count, and a part of the name will do when none has all of it. Null for a name that fits
    /// nowhere.
    VehicleAsset* GetFromName(std::string_view name) const;

private:
    std::vector<Handle<VehicleAsset>> assets;
};

}  // namespace Vrumble
