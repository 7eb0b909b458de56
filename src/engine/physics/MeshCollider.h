#pragma once

#include <vector>

#include "engine/physics/Collider.h"

namespace Engine {

/// Any surface, as long as it stands still. On a body, and as a trigger, it is the tightest skin around its points.
class MeshCollider final : public Collider {
    DECLARE_TYPE(MeshCollider)
public:
    const std::vector<Vector3>& Points() const { return points; }
    /// Three numbers of points for each triangle, clockwise as seen from outside. Raises ArgumentError when a
    /// number has no point.
    const std::vector<int>& Triangles() const { return triangles; }
    void SetMesh(std::vector<Vector3> points, std::vector<int> triangles);

protected:
    Vector3 ShapeCenter() const override { return {}; }
    std::shared_ptr<btCollisionShape> MakeShape(Vector3 scale, bool mayMove) const override;

private:
    std::vector<Vector3> points;
    std::vector<int> triangles;
};

}  // namespace Engine
