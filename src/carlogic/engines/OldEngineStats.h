#pragma once

#include "engine/types/Reflect.h"
#include "vehicles/stats/ArcadeEngineStats.h"

namespace Vrumble {

/// How the engine of a two-axle car pulls and turns.
struct OldEngineStats : ArcadeEngineStats {
    DECLARE_RECORD(OldEngineStats)
    bool Asskid = true;  ///< the car turns as fast with steps of any length; else by the same angle in every step
};

}  // namespace Vrumble
