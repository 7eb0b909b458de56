#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble::Deathmatching {

/// How far from the player a simulated leader keeps.
struct FakerLeaderStats {
    REFLECT_RECORD(FakerLeaderStats, FIELDS(baseDistanceToPlayer, closeDistanceToPlayer, maxDistanceMultiplier))

    float baseDistanceToPlayer = 300;  ///< m; a new leader begins there, and enters the world when it is nearer
    float closeDistanceToPlayer = 70;  ///< m; nearer than that it flees
    float maxDistanceMultiplier = 2;

    /// Metres beyond which it comes half of the way back.
    float MaxDistance() const { return baseDistanceToPlayer * maxDistanceMultiplier; }
};

}  // namespace Vrumble::Deathmatching
