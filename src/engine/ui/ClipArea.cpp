/*
 * Registers ClipArea with the type system as a UiPart.
 */
#include "engine/ui/ClipArea.h"

namespace Engine {

DEFINE_TYPE(ClipArea, BASES(UiPart))

}  // namespace Engine
