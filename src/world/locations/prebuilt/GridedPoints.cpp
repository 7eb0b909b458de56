/*
 * Sorts transforms into a square grid on the ground plane, so that a position leads straight to
 * the transforms sharing its cell. The constructor measures the bounds first and fills the cells
 * afterwards, because the index depends on the corner and the cell size. Transforms stay in the
 * cell of their position at construction, even if they move later.
 */
#include "world/locations/prebuilt/GridedPoints.h"

#include <algorithm>

#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/scene/Transform.h"

namespace Vrumble {
namespace {

Vector2 OnGround(Vector3 position) {
    return {position.x, position.z};
}

}  // namespace

GridedPoints::GridedPoints(const std::vector<Handle<Transform>>& transforms, int slicePerSide, float bufferZone) {
    // There must be at least one slice per side, as the cell size is divided by this number.
    AssignGrid(slicePerSide);
    Vector2 min, max;
    for (const Transform* transform : transforms) {
        if (!transform) continue;
        const Vector2 place = OnGround(transform->Position());
        min = {std::min(min.x, place.x), std::min(min.y, place.y)};
        max = {std::max(max.x, place.x), std::max(max.y, place.y)};
    }
    // A negative buffer counts as zero.
    const Vector2 buffer = Vector2::One() * std::max(bufferZone, 0.f);
    corner = min - buffer;
    // The buffer widens both ends. With x from -8 to 10, a buffer of 2 and 4 slices, the corner is
    // -10 and a cell is 22 / 4 = 5.5 wide.
    sliceCell = (max + buffer - corner) / slicePerSide;
    for (Transform* transform : transforms) {
        if (!transform) continue;
        associatedPoints[GetIndex_FromWorld(transform->Position())].push_back(transform);
        ++count;
    }
}

void GridedPoints::AssignGrid(int slices) {
    slicePerSide = slices;
    associatedPoints.assign(std::size_t(slices) * slices, {});
}

std::size_t GridedPoints::GetIndex_FromWorld(Vector3 position) const {
    return GetIndex_Plain(OnGround(position));
}

std::size_t GridedPoints::GetIndex_Plain(Vector2 point) const {
    const auto slice = [this](float distance, float size) {
        // Points outside are clamped to the edge cells, and so is one exactly on the far edge. A
        // side without extent puts everything in slice 0 and avoids a division by zero.
        return size > 0 ? int(std::clamp(distance / size, 0.f, float(slicePerSide - 1))) : 0;
    };
    const Vector2 inside = point - corner;
    // With corner (-10, -10), cells of 5 and 4 slices, the point (3, -8) lies in slices 2 and 0,
    // so its index is 2 * 4 + 0 = 8.
    return std::size_t(slice(inside.x, sliceCell.x)) * slicePerSide + slice(inside.y, sliceCell.y);
}

const std::vector<Handle<Transform>>& GridedPoints::GetTransforms(Vector3 position) const {
    static FirstUse<const AssociatedPoints> none;
    // A grid without cells answers with a shared empty list. Otherwise only the position's own
    // cell is returned, without its neighbours.
    return associatedPoints.empty() ? *none : associatedPoints[GetIndex_FromWorld(position)];
}

std::string GridedPoints::ToString() const {
    std::string text;
    for (std::size_t index = 0; index < associatedPoints.size(); ++index) {
        if (associatedPoints[index].empty()) return "";
        std::string names;
        for (const Transform* transform : associatedPoints[index])
            names += (names.empty() ? "" : ", ") + (transform ? transform->Name() : "null");
        // Undoes the index: with 4 slices, 8 is printed as [2,0], x slice first.
        text += Format("[{0},{1}]: {2}\n", index / slicePerSide, index % slicePerSide, names);
    }
    return text;
}

}  // namespace Vrumble
