/*
 * Registers the asset's type and fields, of which `defaultView` is needed.
 */
#include "ride/police/ArcadeCopAsset.h"

namespace Vrumble {

DEFINE_TYPE(ArcadeCopAsset, BASES(ArcadeCarAsset) FIELDS(defaultView, metadata) NEEDED(defaultView))

}  // namespace Vrumble
