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
                   FIELDS(style, forwardOffsetScale, widthScale, sensorConfig, initialParams, initialSpeed, moveStats))

    AIStyle style = AIStyle::DumbLegacy;
    float forwardOffsetScale = 1.2f;  ///< where the sensor sits, in halves of the car's length before its middle
    float widthScale = 1.5f;          ///< lane that the car wants, as a part of its own width
    RayConfig sensorConfig;
    CarInitialFlags initialParams = CarInitialFlags::RotateAndRun;
    float initialSpeed = 1;  ///< part of the engine's maximum
    MoveStats moveStats;
};

/// Lets somebody else decide how cars begin.
struct OverrideableCarInitialConfig {
    bool useOverriding = false;  ///< off: the demeanor keeps the designer's values
    CarInitialFlags initialFlags = CarInitialFlags::None;
    float initialSpeed = 0;  ///< part of the engine's maximum
};

}  // namespace Vrumble
