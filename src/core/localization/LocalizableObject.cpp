#include "core/localization/LocalizableObject.h"

namespace Vrumble {

DEFINE_TYPE(LocalizableObject, BASES(Component) FIELDS(textKey))

}  // namespace Vrumble
