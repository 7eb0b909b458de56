#pragma once

#include "vehicles/damage/Damage.h"

namespace Vrumble {

class IDamageable;

/// What everything that can be hurt has in common.
namespace Damageable {

/// What hitting that collider hurts, or null.
IDamageable* IsDamagable(const Collider& collider);

/// The armour that is left against a hit which ignores so much of it.
float GetResultingArmor(float armor, float armorIgnore);
/// The integrity that a hit takes through that armour. Weak hits do nothing, and nothing gets through armour above
/// 1000.
float GetResultingDamage(const Damage& damage, float armor);

/// A thing in the world hurts another. Returns the integrity taken.
float TakeDamage(IDamageable& damageable, float amount, const Component& cause, float armorIgnore = 0);

}  // namespace Damageable

}  // namespace Vrumble
