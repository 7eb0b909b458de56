/*
 * Registers the world angles that OnCreate sets once, at creation.
 */
#include "world/props/motion/FixedRotation.h"

namespace Vrumble {

DEFINE_TYPE(FixedRotation, BASES(Component) FIELDS(rotation))

}  // namespace Vrumble
