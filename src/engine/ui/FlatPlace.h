#pragma once

#include "engine/math/Vector2.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Rect.h"

namespace Engine {

/// Where an object's own space lies in the plane of its canvas.
struct FlatPlace {
    Vector2 axisX{1, 0};
    Vector2 axisY{0, 1};
    Vector2 origin;

    constexpr Vector2 Direction(Vector2 v) const { return axisX * v.x + axisY * v.y; }
    constexpr Vector2 Point(Vector2 p) const { return Direction(p) + origin; }
    /// Leads back into the object's space. False when it is seen from its edge.
    constexpr bool TryInverse(Vector2 point, Vector2& local) const {
        const float area = axisX.x * axisY.y - axisX.y * axisY.x;
        if (area == 0) return false;
        const Vector2 offset = point - origin;
        local = {(offset.x * axisY.y - offset.y * axisY.x) / area, (axisX.x * offset.y - axisX.y * offset.x) / area};
        return true;
    }
    /// The upright rectangle around the turned one.
    constexpr Rect Around(Rect rect) const {
        const Vector2 corners[] = {Point(rect.min), Point(rect.Max()), Point({rect.min.x, rect.Max().y}),
                                   Point({rect.Max().x, rect.min.y})};
        Vector2 min = corners[0], max = corners[0];
        for (const Vector2 corner : corners) {
            min = {std::min(min.x, corner.x), std::min(min.y, corner.y)};
            max = {std::max(max.x, corner.x), std::max(max.y, corner.y)};
        }
        return Rect::Between(min, max);
    }
};

}  // namespace Engine
