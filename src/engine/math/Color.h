#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/types/Reflect.h"

namespace Engine {

/// Channels from 0 to 1.
struct Color {
    DECLARE_RECORD(Color)

    float r = 0;
    float g = 0;
    float b = 0;
    float a = 1;

    constexpr Color() = default;
    constexpr Color(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}

    /// Equal up to rounding: the squared distance of the four channels is below 1e-10.
    constexpr bool operator==(Color o) const {
        const float dr = r - o.r, dg = g - o.g, db = b - o.b, da = a - o.a;
        return dr * dr + dg * dg + db * db + da * da < 1e-10f;
    }

    /// Hue (0 and 1 are red), saturation and brightness from 0 to 1.
    static Color FromHsv(float hue, float saturation, float brightness);
    /// "#RRGGBB", "#RRGGBBAA", or either with one digit a channel.
    static std::optional<Color> FromHtml(std::string_view text);
    /// "RRGGBBAA", as the tags of coloured texts want it after "#".
    std::string ToHtml() const;

    static constexpr Color White() { return {1, 1, 1}; }
    static constexpr Color Black() { return {0, 0, 0}; }
    static constexpr Color Clear() { return {0, 0, 0, 0}; }
};

/// `t` is limited to 0…1.
constexpr Color Lerp(Color a, Color b, float t) {
    t = t < 0 ? 0 : t > 1 ? 1 : t;
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

}  // namespace Engine
