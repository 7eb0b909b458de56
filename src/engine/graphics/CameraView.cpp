/*
 * Does the geometry of a view: converts points between world and picture, builds the matrix for
 * drawing and tests what lies in the visible space. It all rests on halfHeight, which is in metres
 * for an orthographic view but per metre of depth for a perspective one. A Frustum is a copy taken
 * from one view, with six planes facing inwards, and doesn't follow the camera.
 */
#include "engine/graphics/CameraView.h"

#include <cmath>

#include "engine/scene/Transform.h"

namespace Engine {

// In perspective with halfHeight 0.5 and aspect 2, the picture at depth 10 reaches 5 m up and 10 m
// to the side, so a point 5 m to the right gets x = 0.75. Points behind the camera come out
// mirrored with a negative z, so check z before using x and y.
Vector3 CameraView::ToViewport(Vector3 worldPoint) const {
    const Vector3 way = worldPoint - position;
    const float depth = Dot(way, forward);
    const float height = isOrthographic ? halfHeight : halfHeight * depth;
    return {0.5f + 0.5f * Dot(way, right) / (height * aspect), 0.5f + 0.5f * Dot(way, up) / height, depth};
}

Vector3 CameraView::ToWorld(Vector3 viewportPoint) const {
    const float height = isOrthographic ? halfHeight : halfHeight * viewportPoint.z;
    return position + right * ((2 * viewportPoint.x - 1) * height * aspect) +
           up * ((2 * viewportPoint.y - 1) * height) + forward * viewportPoint.z;
}

std::array<float, 16> CameraView::Projection() const {
    // The matrix takes world points directly, as its last column subtracts the camera's position.
    // Values are listed column by column. Depth runs from -1 to 1: with nearest 1 and farthest 3
    // in perspective, a = 2 and b = -3, which gives -1/1 at the near end and 3/3 at the far one.
    const Vector3 x = right / (halfHeight * aspect), y = up / halfHeight;
    const float range = farthest - nearest;
    // Depth is a·z + b, after the division by w where there is one.
    const float a = isOrthographic ? 2 / range : (farthest + nearest) / range;
    const float b = isOrthographic ? -(farthest + nearest) / range : -2 * farthest * nearest / range;
    const Vector3 z = forward * a;
    const Vector3 w = isOrthographic ? Vector3() : forward;
    return {x.x,
            y.x,
            z.x,
            w.x,
            x.y,
            y.y,
            z.y,
            w.y,
            x.z,
            y.z,
            z.z,
            w.z,  //
            -Dot(x, position),
            -Dot(y, position),
            b - Dot(z, position),
            isOrthographic ? 1 : -Dot(w, position)};
}

[[gnu::flatten]] Frustum::Frustum(const CameraView& view) {
    const auto through = [](Vector3 inwards, Vector3 point) { return Plane{inwards, -Dot(inwards, point)}; };
    const float halfWidth = view.halfHeight * view.aspect;
    planes[4] = through(view.forward, view.position + view.forward * view.nearest);
    planes[5] = through(-view.forward, view.position + view.forward * view.farthest);
    int next = 0;
    for (const float side : {-1.f, 1.f}) {
        if (view.isOrthographic) {
            planes[next++] = through(view.right * -side, view.position + view.right * (side * halfWidth));
            planes[next++] = through(view.up * -side, view.position + view.up * (side * view.halfHeight));
        } else {
            // Perspective sides all pass through the camera itself. Their normals need length 1,
            // because With compares the distances with a radius.
            planes[next++] = through((view.forward * halfWidth - view.right * side).Normalized(), view.position);
            planes[next++] = through((view.forward * view.halfHeight - view.up * side).Normalized(), view.position);
        }
    }
}

bool Frustum::Contains(Vector3 point) const {
    // Keeps points that lie right on the border, such as those ToWorld gives for a picture's edge.
    constexpr float RoundingError = 1e-4f;
    for (const Plane& plane : planes)
        if (plane.Distance(point) < -RoundingError) return false;
    return true;
}

Frustum::Overlap Frustum::With(Vector3 center, float radius) const {
    Overlap result = Overlap::Whole;
    for (const Plane& plane : planes) {
        const float distance = plane.Distance(center);
        if (distance < -radius) return Overlap::None;
        // Goes on, since a later plane may still rule the sphere out. With radius 2, distances of
        // 5 and 1 make it Partly, and a further -3 makes it None.
        if (distance < radius) result = Overlap::Partly;
    }
    return result;
}

bool Frustum::Touches(const Matrix& place, const Bounds& box) const {
    const Vector3 center = place.Point(box.center);
    const Vector3 x = place.axisX * (box.size.x / 2), y = place.axisY * (box.size.y / 2),
                  z = place.axisZ * (box.size.z / 2);
    for (const Plane& plane : planes) {
        // How far the box extends along the plane's normal, with its rotation and scale. A cube of
        // 2 m reaches 1 m when it faces the plane and about 1.41 m when turned by 45°. A box
        // beyond a corner of the frustum may still pass, as each plane is tested alone.
        const float reach =
            std::abs(Dot(plane.inwards, x)) + std::abs(Dot(plane.inwards, y)) + std::abs(Dot(plane.inwards, z));
        if (plane.Distance(center) < -reach) return false;
    }
    return true;
}

}  // namespace Engine
