/*
 * Copies the steering limit, the driven axles and the tyre friction of a chassis into a record,
 * and writes them back. The chassis must have both a steering and a back axle, since neither is
 * checked for null.
 */
#include "carlogic/configs/BiaxialChassisConfig.h"

#include "carlogic/wheels/Axle.h"
#include "carlogic/wheels/Chassis.h"
#include "carlogic/wheels/SteerAxle.h"
#include "engine/physics/WheelCollider.h"

namespace Vrumble {

DEFINE_TYPE(WheelColliderConfig, FIELDS(forwardFriction, sidewaysFriction))
DEFINE_TYPE(AxleConfig, FIELDS(isDriving, wheelOptions))
DEFINE_TYPE(BiaxialChassisConfig, FIELDS(maxSteerAngle, steerAxle, backAxle))

AxleConfig AxleConfig::Capture(const Axle& axle) {
    AxleConfig config{axle.IsDriving(), {}};
    // Without a left wheel the friction keeps the record's defaults, which are 0, even if there is
    // a right one.
    if (const WheelCollider* wheel = axle.Left())
        config.wheelOptions = {FrictionCurveConfig::Capture(wheel->ForwardFriction()),
                               FrictionCurveConfig::Capture(wheel->SidewaysFriction())};
    return config;
}

void AxleConfig::Apply(Axle& axle) const {
    axle.SetDriving(isDriving);
    // Both wheels get the same curves, so a difference between left and right does not outlast a
    // capture followed by an apply.
    for (WheelCollider* wheel : {axle.Left(), axle.Right()}) {
        if (!wheel) continue;
        wheel->SetForwardFriction(wheelOptions.forwardFriction.ToCurve());
        wheel->SetSidewaysFriction(wheelOptions.sidewaysFriction.ToCurve());
    }
}

BiaxialChassisConfig BiaxialChassisConfig::Capture(const Chassis& chassis) {
    // The steering limit belongs to the steering axle alone, so it is kept beside the two axle
    // records rather than in them.
    return {chassis.GetSteerAxle()->maxSteerAngle, AxleConfig::Capture(*chassis.GetSteerAxle()),
            AxleConfig::Capture(*chassis.BackAxle())};
}

void BiaxialChassisConfig::Apply(Chassis& chassis) const {
    chassis.GetSteerAxle()->maxSteerAngle = maxSteerAngle;
    steerAxle.Apply(*chassis.GetSteerAxle());
    backAxle.Apply(*chassis.BackAxle());
}

}  // namespace Vrumble
