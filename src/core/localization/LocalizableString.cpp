/*
 * Registers the type and its key field, annotated with `TextKeyPopup`.
 */
#include "core/localization/LocalizableString.h"

#include "core/names/NameAnnotation.h"

namespace Vrumble {

DEFINE_TYPE(LocalizableString, NAMED_FIELD(textKey, TextKeyPopup()))

}  // namespace Vrumble
