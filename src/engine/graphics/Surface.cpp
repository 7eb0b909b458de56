/*
 * Caches the world triangles that a subclass draws. Redraw only marks them as old; the next call
 * of Corners, from the bounds or from Collect, draws them anew.
 */
#include "engine/graphics/Surface.h"

#include <algorithm>

#include "engine/graphics/drawing/DrawList.h"

namespace Engine {

DEFINE_TYPE(Surface, BASES(Renderer) FIELDS(blend, stage))

void Surface::Redraw() {
    isOld = true;
    Changed();
}

const std::vector<SurfaceVertex>& Surface::Corners() const {
    if (isOld) {
        // Cleared before Draw, so that a Draw that asks for Corners doesn't start itself again.
        isOld = false;
        corners.clear();
        Draw(corners);
    }
    return corners;
}

Bounds Surface::LocalBounds() const {
    if (Corners().empty()) return {};
    Vector3 min = corners.front().position, max = min;
    for (const SurfaceVertex& corner : corners) {
        const Vector3 p = corner.position;
        min = {std::min(min.x, p.x), std::min(min.y, p.y), std::min(min.z, p.z)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y), std::max(max.z, p.z)};
    }
    return Bounds::Between(min, max);
}

const Matrix& Surface::Space() const {
    // Corners are world places already, so the object's transform must not move them again.
    static const Matrix world;
    return world;
}

void Surface::Collect(DrawList& list) const {
    if (!Corners().empty()) list.Add(*this);
}

}  // namespace Engine
