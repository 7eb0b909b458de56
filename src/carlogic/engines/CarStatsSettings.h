#pragma once

#include "core/Vrumble.h"
#include "engine/math/AnimationCurve.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// How the engine of an old controller pulls and steers.
struct CarStatsSettings {
    DECLARE_RECORD(CarStatsSettings)
    float maxSteerAngle = 30;         ///< degrees
    float downforce = 100;            ///< N for each m/s
    float maxTorque = 1200;           ///< N·m on each wheel
    float MaxTorqueWhenMaxSteer = 0;  ///< the part of the torque that full steering takes away
    float MaxSpeedWhenMaxSteer = 0;   ///< the part of the top speed that full steering takes away
    float maxSpeed = 90;              ///< m/s
    /// How much of the steering is left, by the part of the top speed.
    AnimationCurve boostCurve{{{0, 1, 0, 0}, {0.2f, 0.8f, 0, 0}, {1, 0.5f, -0.5f, 0}}};
};

}  // namespace Vrumble
