/*
 * Registers the component and its key field, annotated with `TextKeyPopup`.
 */
#include "core/localization/LocalizableObject.h"

#include "core/names/NameAnnotation.h"

namespace Vrumble {

DEFINE_TYPE(LocalizableObject, BASES(Component) NAMED_FIELD(textKey, TextKeyPopup()))

}  // namespace Vrumble
