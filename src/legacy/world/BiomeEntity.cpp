#include "legacy/world/BiomeEntity.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(BiomeEntity, BASES(Component) FIELDS(winterEnable, winterDisable, fallEnable, fallDisable))

}  // namespace Vrumble::Legacy
