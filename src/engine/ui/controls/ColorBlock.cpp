/*
 * Lists the fields of ColorBlock for the engine's type reflection.
 */
#include "engine/ui/controls/ColorBlock.h"

namespace Engine {

DEFINE_TYPE(ColorBlock, FIELDS(normal, highlighted, pressed, selected, disabled, multiplier, fadeDuration))

}  // namespace Engine
