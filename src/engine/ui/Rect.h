#pragma once

#include "engine/math/Vector2.h"

namespace Engine {

/// An upright rectangle, y up.
struct Rect {
    DECLARE_RECORD(Rect)

    Vector2 min;  ///< the lower left corner
    Vector2 size;

    constexpr Rect() = default;
    constexpr Rect(Vector2 min, Vector2 size) : min(min), size(size) {}
    static constexpr Rect Between(Vector2 min, Vector2 max) { return {min, max - min}; }

    constexpr Vector2 Max() const { return min + size; }
    constexpr Vector2 Center() const { return min + size / 2; }
    /// The point at that fraction of both sides.
    constexpr Vector2 At(Vector2 fraction) const { return min + Scale(size, fraction); }
    constexpr Rect GrownBy(float room) const { return {min - Vector2(room, room), size + Vector2(room, room) * 2}; }
    /// The lower and left edges belong to it.
    constexpr bool Contains(Vector2 point) const {
        const Vector2 max = Max();
        return point.x >= min.x && point.y >= min.y && point.x < max.x && point.y < max.y;
    }
};

}  // namespace Engine
