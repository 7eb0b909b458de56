/*
 * Registers the parts of a look as fields of a record.
 */
#include "economy/assets/OptionedShowable.h"

namespace Vrumble {

DEFINE_TYPE(OptionedShowable, FIELDS(info, icon, iconOptions, shortInfo, color))

}  // namespace Vrumble
