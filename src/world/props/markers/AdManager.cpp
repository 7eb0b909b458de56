/*
 * Registers a component without fields or behaviour; its presence is the mark.
 */
#include "world/props/markers/AdManager.h"

namespace Vrumble {

DEFINE_TYPE(AdManager, BASES(Component))

}  // namespace Vrumble
