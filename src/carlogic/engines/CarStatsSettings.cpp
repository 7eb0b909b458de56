/*
 * Registers the settings' fields under their names for reflection.
 */
#include "carlogic/engines/CarStatsSettings.h"

namespace Vrumble {

DEFINE_TYPE(CarStatsSettings, FIELDS(maxSteerAngle, downforce, maxTorque, MaxTorqueWhenMaxSteer, MaxSpeedWhenMaxSteer,
                                     maxSpeed, boostCurve))

}  // namespace Vrumble
