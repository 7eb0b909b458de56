#pragma once

#include <string>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
}

namespace Vrumble {

/// Sorts places on the ground into the squares of a coarse grid, once and for all.
class GridedPoints {
public:
    GridedPoints() = default;
    /// The grid covers the origin and all places, and beyond them `bufferZone` metres to every side.
    GridedPoints(const std::vector<Handle<Transform>>& transforms, int slicePerSide, float bufferZone = 0);

    /// The points in the position's square; a position outside the grid belongs to the nearest one.
    const std::vector<Handle<Transform>>& GetTransforms(Vector3 position) const;
    int Count() const { return count; }
    /// A line for each square; "" when one of them has no places.
    std::string ToString() const;

private:
    using AssociatedPoints = std::vector<Handle<Transform>>;

    void AssignGrid(int slicePerSide);
    std::size_t GetIndex_Plain(Vector2 point) const;
    std::size_t GetIndex_FromWorld(Vector3 position) const;

    std::vector<AssociatedPoints> associatedPoints;  ///< row by row along z, one row after the other along x
    int slicePerSide = 0;
    Vector2 corner;     ///< of the whole area, x and z
    Vector2 sliceCell;  ///< the size of a square in metres
    int count = 0;
};

}  // namespace Vrumble
