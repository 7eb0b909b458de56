/*
 * Registers the validator base as a kind of component in the type system.
 */
#include "world/interaction/validators/InteractionValidator.h"

namespace Vrumble {

DEFINE_TYPE(InteractionValidator, BASES(Component))

}  // namespace Vrumble
