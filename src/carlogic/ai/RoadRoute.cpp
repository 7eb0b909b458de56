#include "carlogic/ai/RoadRoute.h"

#include <algorithm>

#include "core/physics/PhysicsExtensions.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {
namespace {

constexpr int FieldRange = 2;  ///< cells; so far one drives where there is no road

Vector3 GetNearestPoint(Vector3 from, Vector3 to, Vector3 place) {
    const Vector3 way = to - from;
    return from + way * std::clamp(Dot(place - from, way) / way.SquaredLength(), 0.f, 1.f);
}

std::vector<Vector3> FindWay(Vector3 from, Vector3 to) {
    std::vector<Vector3> way{PhysicsExtensions::SetY(to, 0)};
    const Roadmap* roadmap = Roadmap::Current();
    if (!roadmap) return way;
    const Cell start = roadmap->GetNearestRoad(from), goal = roadmap->GetNearestRoad(to);
    const std::vector<Cell> cells = roadmap->FindPath(start, goal);
    if (cells.empty() && start.InRange(FieldRange, goal)) return way;
    way.clear();
    std::ranges::transform(cells, std::back_inserter(way), Map::Cell2Position);
    return way;
}

}  // namespace

bool RoadRoute::Find(Vector3 from, Vector3 to) {
    std::vector<Vector3> way = FindWay(from, to);
    if (way.empty()) return false;
    points = std::move(way);
    return true;
}

Vector3 RoadRoute::GetPointAhead(Vector3 here, float distance) const {
    const Vector3 place = PhysicsExtensions::SetY(here, 0);
    std::size_t next = 0;
    Vector3 nearest = points.front();
    for (std::size_t i = 1; i < points.size(); ++i) {
        const Vector3 point = GetNearestPoint(points[i - 1], points[i], place);
        if (next > 0 && SquaredDistance(point, place) >= SquaredDistance(nearest, place)) continue;
        nearest = point;
        next = i;
    }
    if (next == 0) return nearest;
    for (; next < points.size(); ++next) {
        const float step = Distance(nearest, points[next]);
        if (step >= distance) return nearest + (points[next] - nearest) * (distance / step);
        distance -= step;
        nearest = points[next];
    }
    return nearest;
}

}  // namespace Vrumble
