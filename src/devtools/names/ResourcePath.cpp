/*
 * Registers the component and ties its path to a name annotation.
 */
#include "devtools/names/ResourcePath.h"

#include "core/names/NameAnnotation.h"

namespace Vrumble {

DEFINE_TYPE(ResourcePath, BASES(Component) NAMED_FIELD(path, ResourcePathField()))

}  // namespace Vrumble
