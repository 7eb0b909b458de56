#pragma once

#include "engine/math/Color.h"

namespace Engine {

/// How a control tints its target to show how it is. Each colour multiplies the target's own.
struct ColorBlock {
    DECLARE_RECORD(ColorBlock)

    Color normal = Color::White();
    Color highlighted = Color::White();  ///< under the mouse
    Color pressed{0.86f, 0.86f, 0.86f};
    Color selected = Color::White();
    Color disabled = Color::White();
    float multiplier = 1;
    float fadeDuration = 0.1f;  ///< real seconds from one to the next
};

}  // namespace Engine
