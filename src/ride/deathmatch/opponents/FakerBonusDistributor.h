#pragma once

#include "combat/powerups/Powerup.h"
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

    /// A powerup for that car, which ends with it. It waits for its activation.
    static Powerup::Pointer CreatePowerup(VehicleController& target, const TypeInfo& type);
    /// Makes any of the powerups that an opponent can use.
    static Powerup::Pointer CreateRandomPowerup(VehicleController& target);

private:
    FakerBonusStats stats;
};

}  // namespace Vrumble::Deathmatching
