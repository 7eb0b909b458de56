#include "engine/ui/Rect.h"

namespace Engine {

DEFINE_TYPE(Rect, FIELDS(min, size))

}  // namespace Engine
