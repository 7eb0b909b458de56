/*
 * Registers the centre and size of Bounds as its reflected fields.
 */
#include "engine/math/Bounds.h"

namespace Engine {

DEFINE_TYPE(Bounds, FIELDS(center, size))

}  // namespace Engine
