#include "engine/math/Vector2.h"

namespace Engine {

DEFINE_TYPE(Vector2, FIELDS(x, y))

}  // namespace Engine
