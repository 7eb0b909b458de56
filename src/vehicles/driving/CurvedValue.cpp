/*
 * Registers the curve and the factor that scales it as fields.
 */
#include "vehicles/driving/CurvedValue.h"

namespace Vrumble {

DEFINE_TYPE(CurvedValue, FIELDS(curve, maxValue))

}  // namespace Vrumble
