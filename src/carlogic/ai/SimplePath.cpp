/*
 * Holds the waypoints still ahead in a queue and drops them from the front as somebody comes near.
 * IsTargetDestinated does this on each call, and Pass remembers the last point dropped.
 */
#include "carlogic/ai/SimplePath.h"

#include "engine/base/Error.h"

namespace Vrumble {

Vector3 SimplePath::NextPoint() const {
    if (points.empty()) throw InvalidOperationError("invalid path");
    return points.front();
}

bool SimplePath::IsNear(Vector3 current) const {
    return IsNear(current, NextPoint(), accuracyError);
}

bool SimplePath::IsTargetDestinated(Vector3 current, Vector3& target) {
    while (IsNear(current) && points.size() > 1) Pass();
    target = NextPoint();
    // The loop stops at a near point only when it is the last one, so true means here that the
    // path is done.
    if (IsNear(current)) return true;
    // In this mode true can come before the end, when leaving out points leads to one that is
    // near.
    return mode == Mode::SearchNearestNext && TryFindNearestNextPoint(target, current, accuracyError);
}

void SimplePath::Pass() {
    lastDestinatedPoint = points.front();
    points.pop_front();
}

bool SimplePath::TryFindNearestNextPoint(Vector3& target, Vector3 current, float accuracy) {
    const std::size_t before = points.size();
    while (points.size() > 1 && SquaredDistance(current, points[1]) <= SquaredDistance(current, points[0])) Pass();
    // At 6 on a line with points at 0, 10 and 20, the first is dropped, as 16 <= 36; the second
    // stays, as 196 > 16.
    if (points.size() == before) return false;
    target = NextPoint();
    return IsNear(current, target, accuracy);
}

int SimplePath::Compare(Vector3 first, Vector3 second) const {
    const float difference = SquaredDistance(first, NextPoint()) - SquaredDistance(second, NextPoint());
    return (difference > 0) - (difference < 0);
}

bool SimplePath::HasDestinatedPoint(Vector3& point) const {
    // If none was passed, the caller's point keeps its value.
    point = lastDestinatedPoint.value_or(point);
    return lastDestinatedPoint.has_value();
}

}  // namespace Vrumble
