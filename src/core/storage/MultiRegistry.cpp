/*
 * Names the four maps as the registry's fields for the reflection.
 */
#include "core/storage/MultiRegistry.h"

namespace Vrumble {

DEFINE_TYPE(MultiRegistry, FIELDS(booleans, integers, floats, strings))

}  // namespace Vrumble
