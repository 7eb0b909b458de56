/*
 * Passes torque, steering and braking on to whichever of the two axles exist.
 */
#include "carlogic/wheels/BiaxialChassis.h"

#include "carlogic/wheels/Axle.h"
#include "carlogic/wheels/SteerAxle.h"

namespace Vrumble {

DEFINE_TYPE(BiaxialChassis, BASES(Chassis))

void BiaxialChassis::Drive(float torque) {
    // The torque is meant for each wheel, so both axles get the full value instead of a share.
    if (GetSteerAxle()) GetSteerAxle()->Drive(torque);
    if (BackAxle()) BackAxle()->Drive(torque);
}

void BiaxialChassis::Steer(float steerCoeff) {
    if (GetSteerAxle()) GetSteerAxle()->Steer(steerCoeff);
}

void BiaxialChassis::SetBrakes(float force) const {
    // Axles() holds no nulls, so no check is needed.
    for (const Axle* axle : Axles()) axle->Brake(force);
}

}  // namespace Vrumble
