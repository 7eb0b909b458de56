#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What a designer's view of a reward replaces, as flags.
enum class OverrideType { None = 0, Info = 1, Icon = 2, All = 3 };
ENUM_NAMES(OverrideType, None, Info, Icon, All)

constexpr bool Has(OverrideType flags, OverrideType flag) {
    return (int(flags) & int(flag)) != 0;
}

}  // namespace Vrumble
