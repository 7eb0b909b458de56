/*
 * Registers the base type of the attack creators as an asset.
 */
#include "combat/weapons/attacks/AttackProviderCreator.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(AttackProviderCreator, BASES(Asset))

}  // namespace Vrumble::WeaponSystem
