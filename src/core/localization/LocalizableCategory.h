#pragma once

#include "engine/types/Reflect.h"

namespace Vrumble {

/// What a text belongs to.
enum class LocalizableCategory { None, UI, Mechanics, Entities };
ENUM_NAMES(LocalizableCategory, None, UI, Mechanics, Entities)

}  // namespace Vrumble
