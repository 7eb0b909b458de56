/*
 * Registers the notes as plain data that no method acts on.
 */
#include "world/props/markers/RotatePreviewer.h"

namespace Vrumble {

DEFINE_TYPE(RotatePreviewer,
            BASES(Component) FIELDS(point1, point2, target, maxRadiance, maxAngleSpeed, rotationFromForward))

}  // namespace Vrumble
