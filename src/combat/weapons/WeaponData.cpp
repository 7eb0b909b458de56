#include "combat/weapons/WeaponData.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(WeaponData, FIELDS(name, size, slotType, damage, armorIgnore, range, attackRate))
DEFINE_TYPE(GunData, BASES(WeaponData) FIELDS(reloadTime, clipSize, ammoSize))
DEFINE_TYPE(MeleeWeaponData, BASES(WeaponData) FIELDS(durability))

}  // namespace Vrumble::WeaponSystem
