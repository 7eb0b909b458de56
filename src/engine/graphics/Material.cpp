/*
 * Registers the material as both an asset and a set of values.
 */
#include "engine/graphics/Material.h"

#include "engine/graphics/Texture.h"

namespace Engine {

DEFINE_TYPE(Material, BASES(Asset, MaterialValues))

}  // namespace Engine
