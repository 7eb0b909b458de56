/*
 * Registers the weapon records, where guns and melee weapons add their own fields to the common
 * ones.
 */
#include "combat/weapons/WeaponData.h"

namespace Vrumble::WeaponSystem {

// The attack interval is 60 divided by attackRate, so that must not be zero.
DEFINE_TYPE(WeaponData,
            FIELDS(name, size, slotType, damage, armorIgnore, range, attackRate) NEEDED(damage, range, attackRate))
DEFINE_TYPE(GunData, BASES(WeaponData) FIELDS(reloadTime, clipSize, ammoSize) NEEDED(clipSize, ammoSize))
DEFINE_TYPE(MeleeWeaponData, BASES(WeaponData) FIELDS(durability) NEEDED(durability))

}  // namespace Vrumble::WeaponSystem
