#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

/// To the nearest whole number, halves to the even one: 0.5 → 0, 1.5 → 2, 2.5 → 2.
inline float Round(float value) {
    return std::nearbyint(value);
}
inline double Round(double value) {
    return std::nearbyint(value);
}
/// Rounds to an integer; the nearest possible one for a value beyond its range, 0 for one that isn't a number.
inline int RoundToInt(double value) {
    constexpr double Lowest = std::numeric_limits<int>::min(), Highest = std::numeric_limits<int>::max();
    return std::isnan(value) ? 0 : static_cast<int>(std::clamp(std::nearbyint(value), Lowest, Highest));
}

constexpr float Clamp01(float value) {
    return std::clamp(value, 0.f, 1.f);
}
/// `t` is limited to 0…1.
constexpr float Lerp(float a, float b, float t) {
    return a + (b - a) * Clamp01(t);
}
/// The value within [0, length) that it stands for in an endless row of such stretches.
inline float Repeat(float value, float length) {
    const float rest = std::fmod(value, length);
    const float positive = rest < 0 ? rest + length : rest;
    return positive < length ? positive : 0;
}
/// Goes up from 0 to `length` and down again, for ever.
inline float PingPong(float value, float length) {
    return length - std::abs(Repeat(value, 2 * length) - length);
}

}  // namespace Engine
