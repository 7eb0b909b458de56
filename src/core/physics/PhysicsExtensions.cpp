/*
 * Helpers that keep no state of their own. The angle, clamping and deviation functions work on the
 * values they are given, while the viewport and screen functions without a camera argument ask for
 * the current ride camera at each call. The collision check looks through the same first contacts
 * as the damage coefficients do by default.
 */
#include "core/physics/PhysicsExtensions.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "core/graphics/RideCamera.h"
#include "core/physics/ColliderCoefficients.h"
#include "engine/graphics/Camera.h"
#include "engine/math/Random.h"
#include "engine/scene/Transform.h"

namespace Vrumble::PhysicsExtensions {
namespace {

constexpr float DegreesInRadian = 180 / std::numbers::pi_v<float>;

/// std::clamp wants limits that don't cross.
float Limit(float value, float min, float max) {
    // The lower limit is applied last and so wins: 5 with min 3 and max 1 becomes 1, then 3.
    return std::max(std::min(value, max), min);
}

float Deviate(float value, float deviation) {
    return value + Random::Shared().Real(-deviation, deviation);
}

}  // namespace

float AngleTo(Vector3 from, Vector3 forwardDir, Vector3 point, Vector3 axis) {
    const Vector3 direction = point - from;
    const float lengths = std::sqrt(forwardDir.SquaredLength() * direction.SquaredLength());
    // A point at the origin of the view, or a forward of no length, has no angle and would divide
    // by zero.
    if (lengths < 1e-15f) return 0;
    // Rounding can push the cosine slightly past 1 or -1, where acos gives NaN.
    const float angle = std::acos(std::clamp(Dot(forwardDir, direction) / lengths, -1.f, 1.f)) * DegreesInRadian;
    // The cross product starts from the point's direction. With forward (0, 0, 1) and axis (0, 1,
    // 0), the direction (1, 0, 0) gives (0, -1, 0), so the angle is -90.
    return GetAngleSign(direction, forwardDir, axis) * angle;
}

float AngleTo(const Transform& transform, Vector3 point, Vector3 up) {
    return AngleTo(transform.Position(), transform.Forward(), point, up);
}

bool IsInCameraViewport(Vector3 position, float radius) {
    const Camera* camera = RideCamera::Current();
    if (!camera) return false;
    const Vector3 seen = camera->ToViewport(position);
    // A radius of 2 at orthographic size 10 gives 0.1, so x and y may lie between -0.1 and 1.1.
    const float margin = radius * 0.5f / camera->OrthographicSize();
    return seen.z > 0 && seen.x >= -margin && seen.x <= 1 + margin && seen.y >= -margin && seen.y <= 1 + margin;
}

bool IsInCameraViewport(const Transform& transform, float marginOfError) {
    return IsInCameraViewport(transform.Position(), marginOfError);
}

Vector3 GetViewportPosition(Vector3 position) {
    return RideCamera::Current()->ToViewport(position);
}

Vector3 GetViewportPosition(const Camera& camera, Vector3 position) {
    return camera.ToViewport(position);
}

Vector3 GetScreenPosition(Vector3 position) {
    return RideCamera::Current()->ToScreen(position);
}

bool HasThisCollider(const Collision& collision, const Collider& collider) {
    return std::ranges::any_of(FirstContacts(collision),
                               [&](const Contact& contact) { return contact.own.Get() == &collider; });
}

bool Contains(const Bounds& bounds, Vector3 point, const Transform& alignTo) {
    // The point moves into the space of the bounds, so they can stay aligned to their own axes.
    return bounds.Contains(alignTo.ToLocal(point));
}

Quaternion ClampRotationAroundXAxis(Quaternion q, float clampAngleXMin, float clampAngleXMax) {
    // Dividing by w leaves the tangent of half the pitch. For x = w = 1 that is 45 degrees doubled
    // to 90; a maximum of 60 then gives x = tan 30, about 0.58.
    const float angle = Limit(2 * DegreesInRadian * std::atan(q.x / q.w), clampAngleXMin, clampAngleXMax);
    return {std::tan(angle / 2 / DegreesInRadian), q.y / q.w, q.z / q.w, 1};
}

Vector3 Clamp(Vector3 value, Vector3 clamper) {
    // The sign of the clamper doesn't matter: -2 and 2 both limit to [-2, 2].
    const Vector3 limit = Abs(clamper);
    return Clamp(value, -limit, limit);
}
Vector3 Clamp(Vector3 value, Vector3 min, Vector3 max) {
    return {Limit(value.x, min.x, max.x), Limit(value.y, min.y, max.y), Limit(value.z, min.z, max.z)};
}
Vector2 Clamp(Vector2 value, Vector2 min, Vector2 max) {
    return {Limit(value.x, min.x, max.x), Limit(value.y, min.y, max.y)};
}
Vector3 Abs(Vector3 v) {
    return {std::abs(v.x), std::abs(v.y), std::abs(v.z)};
}
Vector2 Abs(Vector2 v) {
    return {std::abs(v.x), std::abs(v.y)};
}

Vector3 RandomDeviation(Vector3 v, Vector3 d) {
    // Each component draws its own number, and the braces fix the order: x, y, z. A change of
    // order would change the results of a seeded sequence.
    return Vector3{Deviate(v.x, d.x), Deviate(v.y, d.y), Deviate(v.z, d.z)};
}
Vector2 RandomDeviation(Vector2 v, Vector2 d) {
    return Vector2{Deviate(v.x, d.x), Deviate(v.y, d.y)};
}

}  // namespace Vrumble::PhysicsExtensions
