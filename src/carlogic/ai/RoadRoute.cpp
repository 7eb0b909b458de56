/*
 * Finds a way as a list of points and tells which place on it to steer for. Find fills the list,
 * and GetPointAhead projects a position on it and walks on from there. The list holds at least one
 * point at any time, so GetPointAhead may read the first.
 */
#include "carlogic/ai/RoadRoute.h"

#include <algorithm>

#include "core/physics/PhysicsExtensions.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {
namespace {

constexpr int FieldRange = 4;  ///< cells; so far one drives where there is no road

Vector3 GetNearestPoint(Vector3 from, Vector3 to, Vector3 place) {
    const Vector3 way = to - from;
    // The clamp keeps the result between the two ends: on a way of 10 m, a place level with 15 m
    // gives 1.5, cut to 1, which is the end.
    return from + way * std::clamp(Dot(place - from, way) / way.SquaredLength(), 0.f, 1.f);
}

}  // namespace

bool RoadRoute::Find(Vector3 from, Vector3 to) {
    points.assign(1, PhysicsExtensions::SetY(to, 0));
    const Roadmap* roadmap = Roadmap::Current();
    if (!roadmap) return true;
    const std::vector<Cell> cells = roadmap->FindPath(roadmap->GetNearestRoad(from), roadmap->GetNearestRoad(to));
    // The straight way set above stays in place, even when the answer is false.
    if (cells.empty()) return Map::Position2Cell(from).InRange(FieldRange, Map::Position2Cell(to));
    points.clear();
    std::ranges::transform(cells, std::back_inserter(points), Map::Cell2Position);
    return true;
}

Vector3 RoadRoute::GetPointAhead(Vector3 here, float distance) const {
    const Vector3 place = PhysicsExtensions::SetY(here, 0);
    std::size_t next = 0;
    Vector3 nearest = points.front();
    for (std::size_t i = 1; i < points.size(); ++i) {
        const Vector3 point = GetNearestPoint(points[i - 1], points[i], place);
        // The first segment is taken in any case, as next is still 0. On a tie the earlier segment
        // stays.
        if (next > 0 && SquaredDistance(point, place) >= SquaredDistance(nearest, place)) continue;
        nearest = point;
        next = i;
    }
    if (next == 0) return nearest;
    for (; next < points.size(); ++next) {
        const float step = Distance(nearest, points[next]);
        // With 15 m to go and steps of 10 m, the first step leaves 5, and the second ends at 5 /
        // 10 of its length.
        if (step >= distance) return nearest + (points[next] - nearest) * (distance / step);
        distance -= step;
        nearest = points[next];
    }
    return nearest;
}

}  // namespace Vrumble
