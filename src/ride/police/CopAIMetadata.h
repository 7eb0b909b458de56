#pragma once

#include <string>

#include "carlogic/ai/AIDemeanor.h"
#include "engine/math/AnimationCurve.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

struct CopAIMetadata;

/// At which pursuit ranks the police bring a car, and what its wreck adds to the pursuit.
struct PursuitInfo {
    REFLECT_RECORD(PursuitInfo, FIELDS(startRank, duringRank, pursuitPointsReward) NEEDED(duringRank))

    /// The pursuit of cars that say nothing of it: they come at every rank.
    static PursuitInfo Default() { return {.duringRank = 10}; }
    /// `metadata` may be null.
    static PursuitInfo GetInstance(const CopAIMetadata* metadata);

    int MaxRank() const { return startRank + duringRank; }
    bool IsActualRank(int rank) const { return startRank <= rank && rank <= MaxRank(); }
    /// Whether the car comes at the pursuit's current rank.
    bool IsActualRank() const;

    int startRank = 0;
    int duringRank = 1;  ///< so many more ranks after the first
    float pursuitPointsReward = 3;
};

/// From where a police car comes.
struct SpawnInfo {
    REFLECT_RECORD(SpawnInfo, FIELDS(angleDistibution, requireStraightLine))

    /// Whether the player has driven straight on for too long, and is to meet police head-on.
    static bool IsPunish();
    /// Degrees between the player's heading and the place where the next car comes from; below 0 is to the left.
    float GetSpawnAngle() const;
    /// The fewest degrees that `GetSpawnAngle` gives now; straight ahead is kept for the punishment.
    float LeastSpawnAngle() const { return IsPunish() ? 0 : angleDistibution.Evaluate(0); }
    /// A new place on the curve with each call.
    float CurrentRandomValue() const;

    /// Leads from a random number between 0 and 1 to the degrees between the player's heading and the car.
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
