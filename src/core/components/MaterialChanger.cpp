/*
 * Registers the type with its object list and material; it has no behaviour of its own.
 */
#include "core/components/MaterialChanger.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(MaterialChanger, BASES(Component) FIELDS(objects, materialToSet))

}  // namespace Vrumble
