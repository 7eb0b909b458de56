#pragma once

#include <cstdint>

#include "engine/math/AnimationCurve.h"
#include "ride/deathmatch/settings/ChanceDistributor.h"

namespace Vrumble::Deathmatching {

class Faker;
struct FakerStats;

/// What happens to a simulated opponent in one tick.
struct FakerTickStats {
    DECLARE_RECORD(FakerTickStats)

    float duration = 2;  ///< seconds between two ticks
    // The weights of the five things that can happen.
    float nothingHappenChance = 0.7f;
    float increaseScoreChance = 0.2f;
    float damageChance = 0.1f;
    float bonusChance = 0.05f;  ///< its part of all five is also the chance to enter the world with a bonus
    float leaveChance = 0.05f;

    float vrumbleChance = 0.2f;              ///< the part of all damage that comes from a crash with another opponent
    std::int64_t maxScoreChange = 100;       ///< points for each level of the car
    AnimationCurve scoreChancing;            ///< the part of `maxScoreChange`, by a random value from 0 to 1
    float maxTakingDamage = 300;             ///< before the armour
    AnimationCurve integrityChangeChancing;  ///< the part of `maxTakingDamage`, by a random value from 0 to 1
    /// The chance that somebody joins in a tick, by how full the field is.
    AnimationCurve newFakePlayerChance = AnimationCurve::EaseInOut(0, 1, 1, 0);

    /// The five weights for that temper, in the order of the fields.
    ChanceDistributor GetChances(const FakerStats& stats) const;
    void SimulateRandomAction(Faker& faker) const;
    /// Hurts the opponent, or has it look for somebody to crash into.
    void TakeDamage(Faker& faker) const;

    int GetRandomScoreChanging(const FakerStats& stats) const;
    /// Simulated damage doesn't depend on the opponent's temper.
    float GetRandomDamageTo(const FakerStats& stats) const;
    float GetNewPlayerCurrentChance(int activeContestantsCount, int maxActiveContestantsCount) const;
    bool IsRolledBonus() const;
};

}  // namespace Vrumble::Deathmatching
