/*
 * Registers both string types with their bases and fields for reflection.
 */
#include "core/localization/DemiLocalizableString.h"

namespace Vrumble {

DEFINE_TYPE(DemiLocalizableString, BASES(LocalizableString) FIELDS(localizable))
DEFINE_TYPE(DemiLocalizableString_Aligned, BASES(DemiLocalizableString) FIELDS(textOptions))

}  // namespace Vrumble
