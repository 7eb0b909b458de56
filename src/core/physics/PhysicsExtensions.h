#pragma once

#include "core/Vrumble.h"
#include "engine/math/Bounds.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector2.h"
#include "engine/physics/Collision.h"

namespace Engine {
class Camera;
class Transform;
}  // namespace Engine

/// Angles, limits and small steps on vectors, what a collision touched, and what the player sees.
namespace Vrumble::PhysicsExtensions {

constexpr float SqrDistance(Vector3 from, Vector3 to) {
    return SquaredDistance(from, to);
}
constexpr float SqrDistance(Vector2 from, Vector2 to) {
    return SquaredDistance(from, to);
}

/// From where somebody looks to a point, in degrees: a point on the left is positive, one on the right negative.
float AngleTo(Vector3 from, Vector3 forwardDir, Vector3 point, Vector3 axis = Vector3::Up());
float AngleTo(const Transform& transform, Vector3 point, Vector3 up = Vector3::Up());
/// 1 when the turn from one direction to the other goes to the right about the axis, or nowhere; else -1.
constexpr float GetAngleSign(Vector3 from, Vector3 to, Vector3 axis = Vector3::Up()) {
    return Dot(axis, Cross(from, to)) >= 0 ? 1 : -1;
}

/// Whether the ride camera has it in its picture, or no further outside than `radius` reaches. False without a ride.
bool IsInCameraViewport(Vector3 position, float radius);
bool IsInCameraViewport(const Transform& transform, float marginOfError);
/// x and y from 0 to 1 within the ride camera's picture, z in metres along its view. Raises NullReferenceError without
/// a ride.
Vector3 GetViewportPosition(Vector3 position);
Vector3 GetViewportPosition(const Camera& camera, Vector3 position);
/// A world position on the screen, in pixels.
Vector3 GetScreenPosition(Vector3 position);

/// Whether one of the collision's first 8 contacts has it as its own collider.
bool HasThisCollider(const Collision& collision, const Collider& collider);

/// Whether the bounds, in the space of `alignTo`, hold a point of the world.
bool Contains(const Bounds& bounds, Vector3 point, const Transform& alignTo);

/// Limits the pitch, in degrees. The result isn't normalised.
Quaternion ClampRotationAroundXAxis(Quaternion q, float clampAngleXMin, float clampAngleXMax);

/// Each component to [-c, c] of the other vector's.
Vector3 Clamp(Vector3 value, Vector3 clamper);
/// Clamps each component; where the limits cross, `min` wins.
Vector3 Clamp(Vector3 value, Vector3 min, Vector3 max);
Vector2 Clamp(Vector2 value, Vector2 min, Vector2 max);
Vector3 Abs(Vector3 v);
Vector2 Abs(Vector2 v);

constexpr Vector3 Inverse(Vector3 value) {
    return -value;
}
constexpr Vector3 SetX(Vector3 vector, float value) {
    return {value, vector.y, vector.z};
}
constexpr Vector3 SetY(Vector3 vector, float value) {
    return {vector.x, value, vector.z};
}
constexpr Vector3 SetZ(Vector3 vector, float value) {
    return {vector.x, vector.y, value};
}
constexpr Vector3 Add(Vector3 source, Vector3 other) {
    return source + other;
}

/// Each component plus a random value in [-d, d] of the other vector's.
Vector3 RandomDeviation(Vector3 v, Vector3 d);
Vector2 RandomDeviation(Vector2 v, Vector2 d);

}  // namespace Vrumble::PhysicsExtensions
