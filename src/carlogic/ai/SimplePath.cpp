#include "carlogic/ai/SimplePath.h"

#include "engine/base/Error.h"

namespace Vrumble {

Vector3 SimplePath::NextPoint() const {
    if (points.empty()) throw InvalidOperationError("invalid path");
    return points.front();
}

bool SimplePath::IsNear(Vector3 current) const {
    return SquaredDistance(current, NextPoint()) <= accuracyError * accuracyError;
}

bool SimplePath::IsTargetDestinated(Vector3 current, Vector3& target) {
    while (IsNear(current) && points.size() > 1) Pass();
    if (mode == Mode::SearchNearestNext) PassUntilNearest(current);
    target = NextPoint();
    return points.size() == 1 && IsNear(current);
}

void SimplePath::Pass() {
    lastDestinatedPoint = points.front();
    points.pop_front();
}

void SimplePath::PassUntilNearest(Vector3 current) {
    while (points.size() > 1 && SquaredDistance(current, points[1]) <= SquaredDistance(current, points[0])) Pass();
}

}  // namespace Vrumble
