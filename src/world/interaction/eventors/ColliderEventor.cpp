/*
 * Registers the collision relay and lists OnEvent as its field.
 */
#include "world/interaction/eventors/ColliderEventor.h"

namespace Vrumble {

DEFINE_TYPE(ColliderEventor, BASES(Component) FIELDS(OnEvent))

}  // namespace Vrumble
