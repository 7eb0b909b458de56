#pragma once

#include <vector>

#include "vehicles/damage/Damage.h"

namespace Vrumble::WeaponSystem {

/// What one attack has done.
struct AttackResult {
    Damage damage;
    std::vector<DamageResult> damageResults;  ///< one for each victim

    bool IsEmpty() const { return damageResults.empty(); }
    /// An attack that touched something and hurt nothing.
    static AttackResult Empty() { return {}; }
};

}  // namespace Vrumble::WeaponSystem
