/*
 * Picks x or y of a vector by axis; the overload for a mutable vector lets callers write to the
 * chosen component.
 */
#pragma once

#include "engine/math/Vector2.h"

namespace Engine {

enum class Axis { Horizontal, Vertical };
ENUM_NAMES(Axis, Horizontal, Vertical)

constexpr const float& Along(Axis axis, const Vector2& v) {
    return axis == Axis::Horizontal ? v.x : v.y;
}
constexpr float& Along(Axis axis, Vector2& v) {
    return axis == Axis::Horizontal ? v.x : v.y;
}

}  // namespace Engine
