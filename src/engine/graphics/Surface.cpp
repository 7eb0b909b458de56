#include "engine/graphics/Surface.h"

#include <algorithm>

#include "engine/graphics/drawing/DrawList.h"

namespace Engine {

DEFINE_TYPE(Surface, BASES(Renderer) FIELDS(blend, stage))

void Surface::SetCorners(std::vector<SurfaceVertex> value) {
    corners = std::move(value);
    if (!corners.empty()) {
        Vector3 min = corners.front().position, max = min;
        for (const SurfaceVertex& corner : corners) {
            const Vector3 p = corner.position;
            min = {std::min(min.x, p.x), std::min(min.y, p.y), std::min(min.z, p.z)};
            max = {std::max(max.x, p.x), std::max(max.y, p.y), std::max(max.z, p.z)};
        }
        bounds = Bounds::Between(min, max);
    }
    Changed();
}

const Matrix& Surface::Space() const {
    static const Matrix world;
    return world;
}

void Surface::Collect(DrawList& list) const {
    if (!corners.empty()) list.Add(*this);
}

}  // namespace Engine
