/*
 * Describes the name field for reflection, with a popup that allows none.
 */
#include "scoring/types/LocationName.h"

#include "core/names/NameAnnotation.h"

namespace Vrumble {

DEFINE_TYPE(LocationName, NAMED_FIELD(name, LocationNamePopup().OrNone()))

}  // namespace Vrumble
