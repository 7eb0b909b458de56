#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// How a car's wheels steer and hold.
struct ChassisStats {
    DECLARE_RECORD(ChassisStats)

    float maxSteerAngle = 24;      ///< degrees
    float steerDeviance = 0.166f;  ///< the part of the angle by which the two wheels differ from it
    float grip = 1;                ///< how hard the tyres hold sideways, as a part of the usual
    float drift = 0.15f;           ///< seconds by which the car's way lags behind where it points
};

}  // namespace Vrumble
