#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

/// Where a vehicle is to stand, and how good it is to be.
struct VehicleCreatingArgs {
    Placement place;
    int level = 0;         ///< of its upgrades
    std::string skinName;  ///< "" for the usual one
};

}  // namespace Vrumble
