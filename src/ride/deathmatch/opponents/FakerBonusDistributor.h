#pragma once

#include "ride/deathmatch/settings/FakerBonusStats.h"

namespace Vrumble::Deathmatching {

class Faker;

/// Gives an opponent that enters the world a repair, a powerup or a weapon.
class FakerBonusDistributor {
public:
    explicit FakerBonusDistributor(const FakerBonusStats& stats) : stats(stats) {}

    void DistribureRandom(Faker& faker) const;
    /// A powerup or a weapon. A car that the chosen weapon doesn't fit keeps its own, and gets a powerup.
    void CommonlyChooseBonus(const Faker& faker) const;

private:
    FakerBonusStats stats;
};

}  // namespace Vrumble::Deathmatching
