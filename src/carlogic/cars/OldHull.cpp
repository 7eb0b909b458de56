/*
 * Works out what a hit costs an older car's hull, and handles its crash, repair and armour. Hits
 * and crashes both go through `TakeDamage`, but only `Crash` raises the event.
 */
#include "carlogic/cars/OldHull.h"

#include <algorithm>
#include <limits>

#include "vehicles/damage/DamageSource.h"
#include "vehicles/stats/HullStats.h"

namespace Vrumble {

DamageResult OldHull::TakeDamage(const Damage& damage) {
    const float armor = GetResultingArmor(damage.armorIgnore);
    // With a resulting armour of 2, a hit of 10 leaves 10 - 2.5 * 2 = 5, of which 5 / (2 + 1) =
    // 1.67 hurts the hull and 8.33 is reported as reduced.
    const float through = damage.amount - ARMOR_DMG_REDUCTION_FACTOR * armor;
    if (IsDestroyed() || through < DAMAGE_THRESHOLD) return {};
    const float effective = lastDamageTaked = through / (armor + 1);
    AddDamageTaked(effective);
    return {.effectiveAmount = effective, .reduceAmount = damage.amount - effective, .isFatal = IsDestroyed()};
}

void OldHull::Crash(const DamageSource& source) {
    TakeDamage({.amount = IntegrityRemains(), .armorIgnore = std::numeric_limits<float>::max(), .source = source});
    // With 0.3 left, the hit stays below the threshold of 0.5 and changes nothing, so the damage
    // is raised here, before listeners hear of the crash.
    takedDamage = std::max(takedDamage, stats.integrity);  // a rest too small for a hit
    Crashed().Raise(source);
}

bool OldHull::Repair(float points) {
    if (IsDestroyed()) return false;
    AddDamageTaked(-points);
    repaired.Raise();
    return true;
}

void OldHull::SetArmor(float value) {
    stats.armor = value;
    ResetArmor();
}

Routine OldHull::GainTemporaryArmor(float seconds, float additional) {
    IncreaseArmor(additional);
    co_await Seconds(seconds);
    IncreaseArmor(-additional);
}

}  // namespace Vrumble
