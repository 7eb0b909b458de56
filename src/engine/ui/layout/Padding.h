#pragma once

#include "engine/math/Vector2.h"
#include "engine/ui/Axis.h"

namespace Engine {

/// Free room inside a rectangle's edges.
struct Padding {
    DECLARE_RECORD(Padding)

    float left = 0;
    float right = 0;
    float top = 0;
    float bottom = 0;

    /// Where the content begins: at the left or at the top.
    constexpr float Before(Axis axis) const { return axis == Axis::Horizontal ? left : top; }
    constexpr float Both(Axis axis) const { return axis == Axis::Horizontal ? left + right : top + bottom; }
};

}  // namespace Engine
