/*
 * Turns the two wheels of an axle by unequal angles.
 */
#include "carlogic/wheels/SteerAxle.h"

#include "engine/physics/WheelCollider.h"

namespace Vrumble {

DEFINE_TYPE(SteerAxle, BASES(Axle) FIELDS(maxSteerAngle))

void SteerAxle::Steer(float steerCoeff) const {
    // At a coefficient of 1 the left wheel gets 28 - 4 = 24 degrees and the right one 32.
    if (WheelCollider* wheel = Left()) wheel->SetSteerAngle((maxSteerAngle - angleDeviance) * steerCoeff);
    if (WheelCollider* wheel = Right()) wheel->SetSteerAngle((maxSteerAngle + angleDeviance) * steerCoeff);
}

}  // namespace Vrumble
