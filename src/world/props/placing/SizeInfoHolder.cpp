/*
 * Registers a radius and an offset as fields; there is no behaviour.
 */
#include "world/props/placing/SizeInfoHolder.h"

namespace Vrumble {

DEFINE_TYPE(SizeInfoHolder, BASES(Component) FIELDS(radius, offset))

}  // namespace Vrumble
