/*
 * Registers a wheel type that adds no behaviour of its own.
 */
#include "carlogic/wheels/WheelDummy.h"

#include "engine/physics/WheelCollider.h"

namespace Vrumble {

DEFINE_TYPE(WheelDummy, BASES(AbstractWheel))

}  // namespace Vrumble
