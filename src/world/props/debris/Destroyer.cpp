/*
 * Registers the delay after which the header's OnStart ends the owner.
 */
#include "world/props/debris/Destroyer.h"

namespace Vrumble {

DEFINE_TYPE(Destroyer, BASES(Component) FIELDS(time))

}  // namespace Vrumble
