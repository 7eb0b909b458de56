/*
 * Registers the type with its fields; it has no behaviour of its own.
 */
#include "core/components/ScreenInspector.h"

namespace Vrumble {

DEFINE_TYPE(ScreenInspector, BASES(Component) FIELDS(show, mirrored, color, type, textures))

}  // namespace Vrumble
