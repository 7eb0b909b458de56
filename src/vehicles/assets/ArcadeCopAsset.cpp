/*
 * Registers the type with its own two fields on top of `ArcadeCarAsset`.
 */
#include "vehicles/assets/ArcadeCopAsset.h"

namespace Vrumble {

DEFINE_TYPE(ArcadeCopAsset, BASES(ArcadeCarAsset) FIELDS(defaultView, metadata))

}  // namespace Vrumble
