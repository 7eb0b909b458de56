/*
 * Registers the fields of a layer and the asset that lists layers.
 */
#include "engine/ui/PanelStyle.h"

namespace Engine {

DEFINE_TYPE(PanelLayer, FIELDS(top, bottom, isTinted, inset, shift, radius, square, line, soft, sinks))

DEFINE_TYPE(PanelStyle, BASES(Asset) FIELDS(layers))

}  // namespace Engine
