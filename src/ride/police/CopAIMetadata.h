#pragma once

#include <string>

#include "carlogic/ai/AIDemeanor.h"
#include "engine/math/AnimationCurve.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// At which pursuit ranks the police bring a car, and what its wreck adds to the pursuit.
struct PursuitInfo {
    REFLECT_RECORD(PursuitInfo, FIELDS(startRank, duringRank, pursuitPointsReward))

    int MaxRank() const { return startRank + duringRank; }
    bool IsActualRank(int rank) const { return startRank <= rank && rank <= MaxRank(); }

    int startRank = 0;
    int duringRank = 1;  ///< so many more ranks after the first
    float pursuitPointsReward = 3;
};

/// From where a police car comes.
struct SpawnInfo {
    REFLECT_RECORD(SpawnInfo, FIELDS(angleDistibution, requireStraightLine))

    /// From a random number between 0 and 1 to the degrees between the player's heading and the car.
    AnimationCurve angleDistibution = AnimationCurve::Linear(0, 30, 1, 180);
    bool requireStraightLine = false;
};

/// What the police know of a car that no player owns.
struct CopAIMetadata {
    REFLECT_RECORD(CopAIMetadata, FIELDS(description, demeanor, wantedInfo, spawnInfo))

    std::string description;
    Handle<AIDemeanor> demeanor;  ///< none for a car without a driver
    PursuitInfo wantedInfo;
    SpawnInfo spawnInfo;
};

}  // namespace Vrumble
