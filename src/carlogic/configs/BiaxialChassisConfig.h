#pragma once

#include "carlogic/configs/FrictionCurveConfig.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

class Axle;
class Chassis;

struct WheelColliderConfig {
    DECLARE_RECORD(WheelColliderConfig)
    FrictionCurveConfig forwardFriction;
    FrictionCurveConfig sidewaysFriction;
};

struct AxleConfig {
    DECLARE_RECORD(AxleConfig)
    bool isDriving = true;
    WheelColliderConfig wheelOptions;  ///< of both wheels

    /// The left wheel speaks for both.
    static AxleConfig Capture(const Axle& axle);
    void Apply(Axle& axle) const;
};

/// The axles of a two-axle car, as its configuration keeps them.
struct BiaxialChassisConfig {
    DECLARE_RECORD(BiaxialChassisConfig)
    float maxSteerAngle = 28;  ///< degrees
    AxleConfig steerAxle;
    AxleConfig backAxle;

    static BiaxialChassisConfig Capture(const Chassis& chassis);
    void Apply(Chassis& chassis) const;
};

}  // namespace Vrumble
