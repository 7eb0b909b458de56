/*
 * Passes Vector3 and its three coordinates to the type macro.
 */
#include "engine/math/Vector3.h"

namespace Engine {

DEFINE_TYPE(Vector3, FIELDS(x, y, z))

}  // namespace Engine
