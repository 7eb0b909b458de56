#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What hangs over the player's car. These can be added up.
enum class HealthBarOptions { None = 0, ShowNickname = 1, ShowHealth = 2, SegmentHealth = 4 };
ENUM_NAMES(HealthBarOptions, None, ShowNickname, ShowHealth, SegmentHealth)

constexpr HealthBarOptions operator|(HealthBarOptions a, HealthBarOptions b) {
    return HealthBarOptions(int(a) | int(b));
}
constexpr bool Has(HealthBarOptions options, HealthBarOptions part) {
    return (int(options) & int(part)) != 0;
}

/// Who decides when something goes off: weapons, and powerups that were collected.
enum class ActivationType { Automatic, Manually };
ENUM_NAMES(ActivationType, Automatic, Manually)

}  // namespace Vrumble
