#pragma once

#include "carlogic/ai/MoveStats.h"
#include "carlogic/ai/RayConfig.h"
#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

enum class AIStyle {
    DumbLegacy,  ///< straight at the target, by turning the wheel all the way or not at all
    Sensor,      ///< around what is in the way
};
ENUM_NAMES(AIStyle, DumbLegacy, Sensor)

/// How a car begins a chase; the values can be added.
enum class CarInitialFlags {
    None = 0,
    Rotate = 1,       ///< it looks at its target
    SetVelocity = 2,  ///< it moves towards it already
    RotateAndRun = 3,
};
ENUM_NAMES(CarInitialFlags, None, Rotate, SetVelocity, RotateAndRun)

/// What a designer sets about a car that chases somebody.
struct ChaseSettings {
    REFLECT_RECORD(ChaseSettings,
                   FIELDS(style, forwardOffsetScale, widthScale, sensorConfig, initialParams, initialSpeed, moveStats,
                          plansAhead, catchUpHaste, bendSpeed, backOffTime, fullSteerAngle))

    AIStyle style = AIStyle::DumbLegacy;
    float forwardOffsetScale = 1.2f;  ///< where the sensor sits, in halves of the car's length before its middle
    float widthScale = 1.5f;          ///< lane that the car wants, as a part of its own width
    RayConfig sensorConfig;
    CarInitialFlags initialParams = CarInitialFlags::RotateAndRun;
    float initialSpeed = 1;  ///< part of the engine's maximum
    MoveStats moveStats;

    // The skills of a practised driver. Each is off unless a designer sets it.

    /// Follows the whole way along the roads until the target is in plain sight, runs light things over, and changes
    /// flanks in either style. Otherwise it heads for the next road square.
    bool plansAhead = false;
    float catchUpHaste = 1;    ///< multiplies its speed while the target is far enough away not to see it
    float bendSpeed = 0;       ///< m/s to which it brakes for a sharp bend, in the sensor style; 0 never brakes
    float backOffTime = 0;     ///< seconds for which it backs off what it can't push; 0 pushes on
    float fullSteerAngle = 0;  ///< degrees off its way at which the sensor style steers fully; 0 eases the wheel over
};

/// Lets somebody else decide how cars begin.
struct OverrideableCarInitialConfig {
    bool useOverriding = false;  ///< off: the demeanor keeps the designer's values
    CarInitialFlags initialFlags = CarInitialFlags::None;
    float initialSpeed = 0;  ///< part of the engine's maximum
};

}  // namespace Vrumble
