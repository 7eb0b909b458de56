#pragma once

#include <cmath>

#include "engine/math/Vector3.h"

namespace Engine {

/// A point on the screen or in a UI rectangle, y up.
struct Vector2 {
    DECLARE_RECORD(Vector2)

    float x = 0;
    float y = 0;

    constexpr Vector2() = default;
    constexpr Vector2(float x, float y) : x(x), y(y) {}
    constexpr explicit Vector2(Vector3 v) : x(v.x), y(v.y) {}
    constexpr operator Vector3() const { return {x, y, 0}; }

    constexpr Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vector2 operator*(float s) const { return {x * s, y * s}; }
    constexpr Vector2 operator/(float s) const { return {x / s, y / s}; }
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2& operator+=(Vector2 o) { return *this = *this + o; }
    constexpr Vector2& operator-=(Vector2 o) { return *this = *this - o; }
    constexpr Vector2& operator*=(float s) { return *this = *this * s; }
    friend constexpr Vector2 operator*(float s, Vector2 v) { return v * s; }

    /// Equal up to rounding: the squared distance is below 1e-10.
    constexpr bool operator==(Vector2 o) const { return (*this - o).SquaredLength() < 1e-10f; }

    constexpr float SquaredLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SquaredLength()); }
    /// Length 1, or zero when the vector is no longer than 1e-5.
    Vector2 Normalized() const {
        const float length = Length();
        return length > 1e-5f ? *this / length : Vector2();
    }

    static constexpr Vector2 Zero() { return {0, 0}; }
    static constexpr Vector2 One() { return {1, 1}; }
};

constexpr float Dot(Vector2 a, Vector2 b) {
    return a.x * b.x + a.y * b.y;
}
constexpr Vector2 Scale(Vector2 a, Vector2 b) {
    return {a.x * b.x, a.y * b.y};
}
constexpr float SquaredDistance(Vector2 a, Vector2 b) {
    return (a - b).SquaredLength();
}
inline float Distance(Vector2 a, Vector2 b) {
    return (a - b).Length();
}
/// `t` is limited to 0…1.
constexpr Vector2 Lerp(Vector2 a, Vector2 b, float t) {
    return a + (b - a) * (t < 0 ? 0 : t > 1 ? 1 : t);
}

}  // namespace Engine
