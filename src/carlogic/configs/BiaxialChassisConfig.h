#pragma once

#include "carlogic/configs/FrictionCurveConfig.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

class Axle;
class Chassis;

struct WheelColliderConfig {
    REFLECT_RECORD(WheelColliderConfig, FIELDS(forwardFriction, sidewaysFriction))
    FrictionCurveConfig forwardFriction;
    FrictionCurveConfig sidewaysFriction;
};

struct AxleConfig {
    REFLECT_RECORD(AxleConfig, FIELDS(isDriving, wheelOptions))
    bool isDriving = true;
    WheelColliderConfig wheelOptions;  ///< of both wheels

    /// The left wheel speaks for both.
    static AxleConfig Capture(const Axle& axle);
    void Apply(Axle& axle) const;
};

/// The axles of a two-axle car, as its configuration keeps them.
struct BiaxialChassisConfig {
    REFLECT_RECORD(BiaxialChassisConfig, FIELDS(maxSteerAngle, steerAxle, backAxle))
    float maxSteerAngle = 28;  ///< degrees
    AxleConfig steerAxle;
    AxleConfig backAxle;

    static BiaxialChassisConfig Capture(const Chassis& chassis);
    void Apply(Chassis& chassis) const;
};

}  // namespace Vrumble
