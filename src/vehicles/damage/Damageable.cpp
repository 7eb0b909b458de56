#include "vehicles/damage/Damageable.h"

#include <algorithm>

#include "vehicles/damage/IDamageable.h"

namespace Vrumble::Damageable {
namespace {

constexpr float ARMOR_DMG_REDUCTION_FACTOR = 2.5f;  ///< that every point of armour takes off the hit
constexpr float DAMAGE_THRESHOLD = 0.5f;
constexpr float InvulnerableArmor = 1000;

}  // namespace

float GetResultingDamage(const Damage& damage, float armor) {
    if (!(damage.amount > 0)) return 0;
    if (armor > 0 && damage.armorIgnore != 0) armor = std::max(0.f, armor - damage.armorIgnore);
    if (armor > InvulnerableArmor) return 0;
    const float rest = damage.amount - ARMOR_DMG_REDUCTION_FACTOR * armor;
    return rest > DAMAGE_THRESHOLD ? rest / (armor + 1) : 0;
}

float TakeDamage(IDamageable& damageable, float amount, const Component& cause, float armorIgnore) {
    return damageable.TakeDamage({.amount = amount, .armorIgnore = armorIgnore, .source = DamageSource::Create(cause)})
        .effectiveAmount;
}

}  // namespace Vrumble::Damageable
