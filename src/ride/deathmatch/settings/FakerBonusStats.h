#pragma once

#include "core/Vrumble.h"
#include "engine/math/Random.h"
#include "engine/types/Reflect.h"

namespace Vrumble::Deathmatching {

/// Which bonus an opponent gets that enters the world with one.
struct FakerBonusStats {
    REFLECT_RECORD(FakerBonusStats, FIELDS(powerupWeight, weaponWeight, simulationRepairChance))

    float powerupWeight = 1;
    float weaponWeight = 1;
    float simulationRepairChance = 0.5f;  ///< for a badly damaged car, in place of either

    float TotalWeight() const { return powerupWeight + weaponWeight; }
    bool IsRolledRepair() const { return Random::Shared().Real(0, 1) < simulationRepairChance; }
    bool IsPowerupRolled() const { return Random::Shared().Real(0, TotalWeight()) <= powerupWeight; }
};

}  // namespace Vrumble::Deathmatching
