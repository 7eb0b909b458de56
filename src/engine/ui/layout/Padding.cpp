/*
 * Defines the type of Padding with its four lengths as fields.
 */
#include "engine/ui/layout/Padding.h"

namespace Engine {

DEFINE_TYPE(Padding, FIELDS(left, right, top, bottom))

}  // namespace Engine
