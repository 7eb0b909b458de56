#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Engine {
class Transform;
}

namespace Vrumble {

/// How well a car chases. A car in front of its target waits for it, so that the two meet.
struct MoveStats {
    REFLECT_RECORD(MoveStats, FIELDS(maxSpeedMultiplier, slowingAngleAgainsPlayer, speedDecreaseCoeff, farMultiplier,
                                     precisionFar, precisionNear))

    float maxSpeedMultiplier = 0.75f;     ///< of what its engine can do
    float slowingAngleAgainsPlayer = 75;  ///< degrees from the target's heading within which it is in front
    float speedDecreaseCoeff = 2;         ///< there it drives at 1/n of its speed
    float farMultiplier = 4;              ///< sectors away from which the target is far
    float precisionFar = 3;               ///< degrees off the way that it doesn't mind, far from the target
    float precisionNear = 7;              ///< degrees off the way that it doesn't mind, right at the target

    /// Part of its speed that the car drives at, next to its target.
    float GetSpeedchangeCoeff(const Transform& target, const Transform& car) const;
    /// The precision in degrees for a distance in m.
    float GetPrecision(float distance) const;
};

}  // namespace Vrumble
