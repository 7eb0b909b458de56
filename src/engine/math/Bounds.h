#pragma once

#include <algorithm>

#include "engine/math/Vector3.h"

namespace Engine {

/// A box along the axes.
struct Bounds {
    DECLARE_RECORD(Bounds)

    Vector3 center;
    Vector3 size;

    constexpr Bounds() = default;
    constexpr Bounds(Vector3 center, Vector3 size) : center(center), size(size) {}
    static constexpr Bounds Between(Vector3 min, Vector3 max) { return {(min + max) / 2, max - min}; }

    constexpr Vector3 Min() const { return center - size / 2; }
    constexpr Vector3 Max() const { return center + size / 2; }

    /// The faces belong to it.
    constexpr bool Contains(Vector3 point) const {
        const Vector3 min = Min(), max = Max();
        return point.x >= min.x && point.y >= min.y && point.z >= min.z && point.x <= max.x && point.y <= max.y &&
               point.z <= max.z;
    }

    constexpr bool Overlaps(const Bounds& other) const {
        const Vector3 a = Min(), b = Max(), c = other.Min(), d = other.Max();
        return a.x <= d.x && c.x <= b.x && a.y <= d.y && c.y <= b.y && a.z <= d.z && c.z <= b.z;
    }

    /// The point in the box that is nearest to another; that point itself when the box holds it.
    constexpr Vector3 Nearest(Vector3 point) const {
        const Vector3 min = Min(), max = Max();
        return {std::clamp(point.x, min.x, max.x), std::clamp(point.y, min.y, max.y),
                std::clamp(point.z, min.z, max.z)};
    }

    /// The smallest box around both.
    constexpr Bounds Joined(const Bounds& other) const {
        const Vector3 a = Min(), b = other.Min(), c = Max(), d = other.Max();
        return Between({std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)},
                       {std::max(c.x, d.x), std::max(c.y, d.y), std::max(c.z, d.z)});
    }
};

}  // namespace Engine
