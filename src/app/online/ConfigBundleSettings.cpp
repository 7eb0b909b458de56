/*
 * Registers the settings type with its one field, `_data`.
 */
#include "app/online/ConfigBundleSettings.h"

namespace Vrumble {

DEFINE_TYPE(ConfigBundleSettings, BASES(ScriptableSettings<ConfigBundleSettings>) FIELDS(_data))

}  // namespace Vrumble
