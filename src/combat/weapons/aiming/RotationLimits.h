#pragma once

#include "core/Vrumble.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "engine/types/Reflect.h"

namespace Vrumble::WeaponSystem {

/// Degrees between which something may turn.
struct Limit {
    DECLARE_RECORD(Limit)

    float max = 0;
    float min = 0;

    float Clamp(float degrees) const { return degrees < min ? min : degrees > max ? max : degrees; }
};

/// How far a weapon may turn on its mounting point. With the usual values it can't turn at all.
struct RotationLimits {
    DECLARE_RECORD(RotationLimits)

    Limit angleLimitX;  ///< pitch; positive is down
    Limit angleLimitY;  ///< yaw

    bool CanRotateAround() const { return angleLimitY.max - angleLimitY.min >= 359; }
    /// Angles above 180 count as negative. The roll becomes 0.
    Vector3 ClampAngles(Vector3 euler) const;
    /// The result isn't normalised.
    Quaternion ClampRotation(Quaternion q) const;
};

}  // namespace Vrumble::WeaponSystem
