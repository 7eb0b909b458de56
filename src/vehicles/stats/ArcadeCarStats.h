#pragma once

#include "vehicles/stats/ArcadeEngineStats.h"
#include "vehicles/stats/ChassisStats.h"
#include "vehicles/stats/HullStats.h"

namespace Vrumble {

/// All that makes one car drive unlike another. A copy is independent: each car on the road has its own.
struct ArcadeCarStats {
    DECLARE_RECORD(ArcadeCarStats)

    HullStats hull;
    ArcadeEngineStats engine;
    ChassisStats chassis;

    void SetHullStats(float integrity, float armor) { hull = {integrity, armor}; }
};

}  // namespace Vrumble
