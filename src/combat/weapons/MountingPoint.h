#pragma once

#include "combat/weapons/WeaponData.h"
#include "combat/weapons/aiming/RotationLimits.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
}

namespace Vrumble::WeaponSystem {

/// A place on a car that holds one weapon. Two with the same transform are the same point.
struct MountingPoint {
    DECLARE_RECORD(MountingPoint)

    Handle<Transform> point;
    Size size = Size::Light;  ///< all classes that it takes
    SlotType slotType = SlotType::Roof;
    RotationLimits rotationLimits;

    bool IsCompatibleTo(const WeaponData& data) const {
        return (int(data.size) & ~int(size)) == 0 && data.CouldBePlacedTo(slotType);
    }
    bool operator==(const MountingPoint& other) const { return point.Id() == other.point.Id(); }
};

}  // namespace Vrumble::WeaponSystem
