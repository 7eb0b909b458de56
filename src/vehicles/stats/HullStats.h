#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What a vehicle's hull stands.
struct HullStats {
    DECLARE_RECORD(HullStats)

    float integrity = 100;  ///< the damage that wrecks it
    float armor = 1;        ///< weakens each hit
};

}  // namespace Vrumble
