#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// How strong a buzz is. Designer data keeps the numbers.
enum class VibrationType { None = -1, Light = 0, Medium = 1, Heavy = 2 };
ENUM_NAMES(VibrationType, None, Light, Medium, Heavy)

}  // namespace Vrumble
