/*
 * Registers the values for steering and grip as fields.
 */
#include "vehicles/stats/ChassisStats.h"

namespace Vrumble {

DEFINE_TYPE(ChassisStats, FIELDS(maxSteerAngle, steerDeviance, grip, drift))

}  // namespace Vrumble
