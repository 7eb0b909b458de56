#include "engine/ui/PanelStyle.h"

namespace Engine {

DEFINE_TYPE(PanelStyle, BASES(Asset) FIELDS(layers))

}  // namespace Engine
