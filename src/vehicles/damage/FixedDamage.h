#pragma once

#include "vehicles/damage/Damage.h"

namespace Vrumble {

/// Replaces what a hit would do. A value below 0 leaves the hit its own.
struct FixedDamage {
    DECLARE_RECORD(FixedDamage)

    float damageAmount = -1;
    float armorIgnore = -1;

    void Affect(Damage& damage) const {
        if (damageAmount >= 0) damage.amount = damageAmount;
        if (armorIgnore >= 0) damage.armorIgnore = armorIgnore;
        damage.options = DamageOptions::ForbidClamp;
    }
};

}  // namespace Vrumble
