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

    bool IsRolledRepair() const { return Random::Shared().Real(0, 1) < simulationRepairChance; }
    bool IsPowerupRolled() const { return Random::Shared().Real(0, powerupWeight + weaponWeight) <= powerupWeight; }
};

}  // namespace Vrumble::Deathmatching
