/*
 * Makes a collision shape from points and triangles, in one of two ways. A mesh that stands still
 * keeps its triangles, with edge information for smooth sliding; one that may move becomes a
 * convex hull of its points. SetMesh refuses bad indices, and MakeShape checks them again before
 * it reads any point.
 */
#include "engine/physics/MeshCollider.h"

#include <BulletCollision/CollisionDispatch/btInternalEdgeUtility.h>
#include <btBulletCollisionCommon.h>

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/physics/solver/Convert.h"

namespace Engine {

DEFINE_TYPE(MeshCollider, BASES(Collider) FIELDS(points, triangles))

namespace {

/// A still mesh together with what it refers to.
struct StillMesh {
    StillMesh(const std::vector<Vector3>& points, const std::vector<int>& triangles, Vector3 scale) {
        // Stops before an incomplete last triangle: of seven numbers, the seventh is left out.
        for (std::size_t i = 0; i + 2 < triangles.size(); i += 3)
            mesh.addTriangle(ToSolver(Scale(points[triangles[i]], scale)),
                             ToSolver(Scale(points[triangles[i + 1]], scale)),
                             ToSolver(Scale(points[triangles[i + 2]], scale)), true);
        // The shape keeps a pointer to the mesh and builds its tree right here, so all triangles
        // must be in by now.
        shape.emplace(&mesh, true);
        btGenerateInternalEdgeInfo(&*shape, &edges);
    }

    btTriangleMesh mesh;
    btTriangleInfoMap edges;  ///< lets things slide from triangle to triangle without a hop
    // Declared last so that it is destroyed first, before the mesh and the edges it points to.
    std::optional<btBvhTriangleMeshShape> shape;
};

}  // namespace

void MeshCollider::SetMesh(std::vector<Vector3> newPoints, std::vector<int> newTriangles) {
    const int count = static_cast<int>(newPoints.size());
    // Checked before anything is stored, so a refused mesh leaves the old one in place.
    if (newTriangles.size() % 3 != 0 ||
        std::ranges::any_of(newTriangles, [&](int point) { return point < 0 || point >= count; }))
        throw ArgumentError("a triangle of \"" + Name() + "\" has a corner without a point");
    points = std::move(newPoints);
    triangles = std::move(newTriangles);
    ShapeChanged();
}

std::shared_ptr<btCollisionShape> MeshCollider::MakeShape(Vector3 scale, bool mayMove) const {
    const int count = static_cast<int>(points.size());
    const bool isSound =
        triangles.size() >= 3 && std::ranges::all_of(triangles, [&](int point) { return point >= 0 && point < count; });
    // A collider starts out without any points, so an unusable mesh gives an empty shape rather
    // than an error.
    if (points.empty() || !isSound) return std::make_shared<btEmptyShape>();
    if (!mayMove) {
        const auto mesh = std::make_shared<StillMesh>(points, triangles, scale);
        // The pointer leads to the inner shape but shares ownership of the whole StillMesh, so
        // mesh and edges live as long as anyone holds the shape.
        return {mesh, &*mesh->shape};
    }
    auto hull = std::make_shared<btConvexHullShape>();
    // False puts off the bounding box, which is then worked out once for all points.
    for (const Vector3 point : points) hull->addPoint(ToSolver(Scale(point, scale)), false);
    hull->recalcLocalAabb();
    hull->optimizeConvexHull();
    // The solver adds this to the points on all sides.
    hull->setMargin(0.01f);
    return hull;
}

}  // namespace Engine
