/*
 * Holds the arithmetic of armour against hits: what the hit ignores comes off the armour first,
 * then the armour takes a flat part off the hit and divides the rest.
 */
#include "vehicles/damage/Damageable.h"

#include <algorithm>

#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/damage/IDamageable.h"

namespace Vrumble::Damageable {
namespace {

constexpr float ARMOR_DMG_REDUCTION_FACTOR = 2.5f;  ///< that every point of armour takes off the hit
constexpr float DAMAGE_THRESHOLD = 0.5f;
constexpr float InvulnerableArmor = 1000;

}  // namespace

IDamageable* IsDamagable(const Collider& collider) {
    return DamageableRegistry::Find(collider);
}

float GetResultingArmor(float armor, float armorIgnore) {
    return armor > 0 && armorIgnore != 0 ? std::max(0.f, armor - armorIgnore) : armor;
}

float GetResultingDamage(const Damage& damage, float armor) {
    // Put as a negation so that an amount that isn't a number ends here too.
    if (!(damage.amount > 0)) return 0;
    armor = GetResultingArmor(armor, damage.armorIgnore);
    if (armor > InvulnerableArmor) return 0;
    // A hit of 20 on armour 4 leaves 20 - 2.5 * 4 = 10, and 10 / (4 + 1) = 2 is taken. The
    // threshold is held against the 10, not the 2.
    const float rest = damage.amount - ARMOR_DMG_REDUCTION_FACTOR * armor;
    return rest > DAMAGE_THRESHOLD ? rest / (armor + 1) : 0;
}

float TakeDamage(IDamageable& damageable, float amount, const Component& cause, float armorIgnore) {
    return damageable.TakeDamage(DamageSource::Create(cause).Damage(amount, armorIgnore)).effectiveAmount;
}

}  // namespace Vrumble::Damageable
