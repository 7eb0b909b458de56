/*
 * Registers the mounting point and the four fields that describe it.
 */
#include "combat/weapons/MountingPoint.h"

#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(MountingPoint, FIELDS(point, size, slotType, rotationLimits))

}  // namespace Vrumble::WeaponSystem
