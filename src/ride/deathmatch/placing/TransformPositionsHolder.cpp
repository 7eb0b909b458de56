/*
 * Caches the world places of its points, and reads them again when it is asked after a long enough
 * move.
 */
#include "ride/deathmatch/placing/TransformPositionsHolder.h"

#include "engine/scene/Transform.h"

namespace Vrumble::Deathmatching {

DEFINE_TYPE(TransformPositionsHolder, BASES(Component) FIELDS(positions, thresholdUpdate))

void TransformPositionsHolder::OnCreate() {
    // As children of this object the points move along with it.
    for (Transform* point : positions)
        if (point) point->SetParent(&GetTransform());
    ReadPoints();
}

std::vector<Vector3> TransformPositionsHolder::GetPoints() const {
    // With a threshold of 2, a move of 1.5 m still gets the old places. Turning on the spot
    // doesn't count as a move.
    if (Distance(GetTransform().Position(), cachedPosition) > thresholdUpdate) ReadPoints();
    return cachedPositions;
}

void TransformPositionsHolder::ReadPoints() const {
    cachedPosition = GetTransform().Position();
    cachedPositions.clear();
    for (const Transform* point : positions)
        if (point) cachedPositions.push_back(point->Position());
}

}  // namespace Vrumble::Deathmatching
