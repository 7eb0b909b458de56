#pragma once

#include "vehicles/damage/DamageSource.h"

namespace Vrumble {

enum class DamageOptions : std::uint8_t {
    None,
    ForbidClamp,  ///< the hit takes what it takes, also where hulls lose whole segments
};
ENUM_NAMES(DamageOptions, None, ForbidClamp)

/// One hit, whatever dealt it, before the armour of what it hurts.
struct Damage {
    static constexpr const char* kDamage = "damage";
    static constexpr const char* kArmorIgnore = "armorIgnore";

    float amount = 0;
    float armorIgnore = 0;  ///< points of armour that don't count
    DamageSource source;
    DamageOptions options = DamageOptions::None;
    float maxIntegrityVolume = 1.5f;  ///< the most it can take, as a part of the hull's whole integrity

    Damage& ApplyCoefficient(float coefficient) {
        amount *= coefficient;
        return *this;
    }

    /// The source's, with "damage" and "armorIgnore".
    Services::Values GetInfoMap() const {
        Services::Values map = source.GetInfoMap();
        map.emplace_back(kDamage, amount);
        map.emplace_back(kArmorIgnore, armorIgnore);
        return map;
    }
};

/// What a hit has done.
struct DamageResult {
    float effectiveAmount = 0;  ///< integrity taken
    float reduceAmount = 0;     ///< what the armour and the limits kept off
    bool isFatal = false;
};

}  // namespace Vrumble
