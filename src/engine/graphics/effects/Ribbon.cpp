#include "engine/graphics/effects/Ribbon.h"

#include <algorithm>
#include <array>

#include "engine/graphics/Camera.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {

/// How much wider a band may get on the outside of a bend. Beyond that the corner is cut.
constexpr float SharpestCorner = 2;

/// Half the way across the band at a bend, where the stretches before and after it meet.
Vector3 AcrossBend(Vector3 before, Vector3 after) {
    const Vector3 middle = (before + after).Normalized();
    const float cosine = Dot(middle, after);
    return middle / std::max(cosine, 1 / SharpestCorner);
}

}  // namespace

void AddRibbon(std::span<const RibbonPoint> points, Vector3 facing, std::vector<SurfaceVertex>& corners) {
    if (points.size() < 2) return;
    const std::size_t last = points.size() - 1;
    const auto sideOf = [&](std::size_t stretch) {
        return Cross(facing, points[stretch + 1].position - points[stretch].position).Normalized();
    };
    const bool isClosed = last > 2 && points[0].position == points[last].position;

    Vector3 before = isClosed ? sideOf(last - 1) : sideOf(0);
    const Vector3 first = sideOf(0);
    std::array<SurfaceVertex, 2> edge;
    for (std::size_t i = 0; i <= last; ++i) {
        Vector3 after = i < last ? sideOf(i) : isClosed ? first : before;
        // Where the way leads straight towards the viewer, the direction before is as good as any.
        if (after == Vector3()) after = before;
        const Vector3 across = AcrossBend(before, after) * (points[i].width / 2);
        const float along = static_cast<float>(i) / static_cast<float>(last);
        const Pixel color(points[i].color);
        const std::array<SurfaceVertex, 2> next{
            {{points[i].position - across, {along, 0}, color}, {points[i].position + across, {along, 1}, color}}};
        if (i > 0) corners.insert(corners.end(), {edge[0], edge[1], next[1], edge[0], next[1], next[0]});
        edge = next;
        before = after;
    }
}

Vector3 TowardsViewer() {
    const Camera* camera = Camera::Main();
    return camera ? -camera->GetTransform().Forward() : Vector3::Up();
}

}  // namespace Engine
