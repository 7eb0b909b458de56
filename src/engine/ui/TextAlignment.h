#pragma once

#include "engine/types/Reflect.h"

namespace Engine {

/// Where a text stands in its rectangle. Files store the numbers.
enum class TextAlignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
ENUM_NAMES(TextAlignment, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

}  // namespace Engine
