#pragma once

#include <cmath>

#include "engine/types/Reflect.h"

namespace Engine {

/// A point or direction: x right (east), y up, z forward (north).
struct Vector3 {
    DECLARE_RECORD(Vector3)

    float x = 0;
    float y = 0;
    float z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}

    constexpr Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vector3 operator*(float s) const { return {x * s, y * s, z * s}; }
    constexpr Vector3 operator/(float s) const { return {x / s, y / s, z / s}; }
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3& operator+=(Vector3 o) { return *this = *this + o; }
    constexpr Vector3& operator-=(Vector3 o) { return *this = *this - o; }
    constexpr Vector3& operator*=(float s) { return *this = *this * s; }
    friend constexpr Vector3 operator*(float s, Vector3 v) { return v * s; }

    /// Equal up to rounding: the squared distance is below 1e-10.
    constexpr bool operator==(Vector3 o) const { return (*this - o).SquaredLength() < 1e-10f; }

    constexpr float SquaredLength() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(SquaredLength()); }
    /// Length 1, or zero when the vector is no longer than 1e-5.
    Vector3 Normalized() const {
        const float length = Length();
        return length > 1e-5f ? *this / length : Vector3();
    }

    static constexpr Vector3 Zero() { return {0, 0, 0}; }
    static constexpr Vector3 One() { return {1, 1, 1}; }
    static constexpr Vector3 Up() { return {0, 1, 0}; }
    static constexpr Vector3 Right() { return {1, 0, 0}; }
    static constexpr Vector3 Forward() { return {0, 0, 1}; }
};

constexpr float Dot(Vector3 a, Vector3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
/// The plain formula. (forward × direction).y ≥ 0 means that the direction points to the right.
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
/// Component by component.
constexpr Vector3 Scale(Vector3 a, Vector3 b) {
    return {a.x * b.x, a.y * b.y, a.z * b.z};
}
constexpr float SquaredDistance(Vector3 a, Vector3 b) {
    return (a - b).SquaredLength();
}
inline float Distance(Vector3 a, Vector3 b) {
    return (a - b).Length();
}
/// `t` is limited to 0…1.
constexpr Vector3 Lerp(Vector3 a, Vector3 b, float t) {
    return a + (b - a) * (t < 0 ? 0 : t > 1 ? 1 : t);
}

}  // namespace Engine
