/*
 * Describes TextShadow's colour and shifts to the engine's type system.
 */
#include "engine/ui/text/TextShadow.h"

namespace Engine {

DEFINE_TYPE(TextShadow, BASES(Asset) FIELDS(color, shifts))

}  // namespace Engine
