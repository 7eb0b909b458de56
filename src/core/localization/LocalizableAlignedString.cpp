/*
 * Registers the type and its two fields for reflection.
 */
#include "core/localization/LocalizableAlignedString.h"

namespace Vrumble {

DEFINE_TYPE(LocalizableAlignedString, FIELDS(localizable, textOptions))

}  // namespace Vrumble
