/*
 * Describes the record's single field, typeName, with the WealthTypePopup annotation.
 */
#include "economy/kinds/SerializedWealthType.h"

#include "core/names/NameAnnotation.h"

namespace Vrumble {

DEFINE_TYPE(SerializedWealthType, NAMED_FIELD(typeName, WealthTypePopup()))

}  // namespace Vrumble
