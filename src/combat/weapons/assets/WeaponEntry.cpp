/*
 * Registers the pair of weapon and shooter, of which just the weapon is marked as needed.
 */
#include "combat/weapons/assets/WeaponEntry.h"

#include "combat/weapons/assets/WeaponAsset.h"
#include "combat/weapons/shooting/ShooterAsset.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(WeaponEntry, FIELDS(weaponAsset, shooterAsset) NEEDED(weaponAsset))

}  // namespace Vrumble::WeaponSystem
