#pragma once

#include "engine/math/Vector3.h"

namespace Engine {

/// A rotation. Angles are in degrees everywhere; +90° about y turns forward to the right.
struct Quaternion {
    DECLARE_RECORD(Quaternion)

    float x = 0;
    float y = 0;
    float z = 0;
    float w = 1;

    constexpr Quaternion() = default;
    constexpr Quaternion(float x, float y, float z, float w) : x(x), y(y), z(z), w(w) {}

    static constexpr Quaternion Identity() { return {}; }
    /// x is pitch, y is yaw, z is roll; yaw is the outermost turn, roll the innermost.
    static Quaternion Euler(Vector3 degrees);
    static Quaternion Euler(float x, float y, float z) { return Euler(Vector3(x, y, z)); }
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    /// Turns forward to `forward`, with its up as near to `up` as that allows. A zero `forward` gives no turn.
    static Quaternion LookRotation(Vector3 forward, Vector3 up = Vector3::Up());
    /// The shortest turn that takes one direction to the other.
    static Quaternion FromTo(Vector3 from, Vector3 to);

    /// Each angle lies in [0, 360).
    Vector3 EulerAngles() const;
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const;

    /// The rotation `o`, followed by this one.
    constexpr Quaternion operator*(Quaternion o) const {
        return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y + y * o.w + z * o.x - x * o.z,
                w * o.z + z * o.w + x * o.y - y * o.x, w * o.w - x * o.x - y * o.y - z * o.z};
    }
    constexpr Vector3 operator*(Vector3 v) const {
        const Vector3 axis(x, y, z);
        const Vector3 t = 2 * Cross(axis, v);
        return v + w * t + Cross(axis, t);
    }

    /// Rotations are equal when the absolute dot product is above 0.999999.
    constexpr bool operator==(Quaternion o) const {
        const float dot = x * o.x + y * o.y + z * o.z + w * o.w;
        return dot > 0.999999f || dot < -0.999999f;
    }
};

/// The angle between two rotations, 0 to 180 degrees.
float Angle(Quaternion a, Quaternion b);
/// Turns towards `to` by at most that many degrees.
Quaternion RotateTowards(Quaternion from, Quaternion to, float degrees);
/// Interpolates at constant speed; `t` is limited to 0…1.
Quaternion Slerp(Quaternion a, Quaternion b, float t);
/// A normalised linear blend; `t` is limited to 0…1.
Quaternion Lerp(Quaternion a, Quaternion b, float t);

}  // namespace Engine
