/*
 * Registers the base type of debris, which has no fields.
 */
#include "world/props/debris/DestructionObject.h"

namespace Vrumble {

DEFINE_TYPE(DestructionObject, BASES(Component))

}  // namespace Vrumble
