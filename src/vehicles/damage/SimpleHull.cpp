/*
 * Keeps a hull's health as damage taken against the integrity in its stats. TakeDamage gets the
 * loss from the current profile, caps it and books it through AddDamageTaked, which Repair uses
 * with a negative amount. Both leave a wreck as it is, and so does Crash.
 */
#include "vehicles/damage/SimpleHull.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/time/Time.h"
#include "vehicles/damage/DamageProfile.h"
#include "vehicles/damage/Damageable.h"

namespace Vrumble {

float SimpleHull::IntegrityRemains() const {
    return std::max(0.f, stats.integrity - takedDamage);
}

DamageResult SimpleHull::TakeDamage(const Damage& damage) {
    if (IsDestroyed()) return {};
    const float resulting = DamageProfile::Current().GetResultingDamage(damage, Armor(), lastDamageTime);
    if (resulting == 0) return {};
    // One hit takes at most a share of the full integrity: with a share of 0.5 and an integrity of
    // 200, a loss of 150 becomes 100.
    const float effective = std::min(damage.maxIntegrityVolume * stats.integrity, resulting);
    // Raises integrityChanged, so its listeners see the new value before those of crashed are
    // called.
    AddDamageTaked(effective);
    const bool isFatal = IsDestroyed();
    if (isFatal) crashed.Raise(damage.source);
    return {.effectiveAmount = effective, .reduceAmount = damage.amount - effective, .isFatal = isFatal};
}

void SimpleHull::Crash(const DamageSource& source) {
    if (IsDestroyed()) return;
    // Set before the event, so that a listener already finds a wreck and a nested Crash returns at
    // once.
    takedDamage = stats.integrity;
    crashed.Raise(source);
}

bool SimpleHull::Repair(float amount) {
    if (IsDestroyed()) return false;
    // Repairing 50 when 30 is taken gives back 30, so the damage doesn't fall below 0.
    AddDamageTaked(-std::min(amount, takedDamage));
    return true;
}

float SimpleHull::GetResultingArmor(float armorIgnore) const {
    return Damageable::GetResultingArmor(Armor(), armorIgnore);
}

void SimpleHull::GainAdditionalArmor(float amount) {
    // With 10 added, a change of -25 ends at 0 and not at -15, so a later gain counts in full.
    additionalArmor = std::max(0.f, additionalArmor + amount);
    Console::Log(
        Format("HULL ARMOR CHANGED: main {0}, changeable {1}; changing: {2}", stats.armor, additionalArmor, amount));
}

void SimpleHull::AddDamageTaked(float amount) {
    takedDamage += amount;
    lastDamageTime = Time::Now();
    integrityChanged.Raise();
}

}  // namespace Vrumble
