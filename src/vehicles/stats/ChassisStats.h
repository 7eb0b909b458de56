#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// How a car's wheels steer.
struct ChassisStats {
    REFLECT_RECORD(ChassisStats, FIELDS(maxSteerAngle, steerDeviance))

    float maxSteerAngle = 24;      ///< degrees
    float steerDeviance = 0.166f;  ///< the part of the angle by which the two wheels differ from it
};

}  // namespace Vrumble
