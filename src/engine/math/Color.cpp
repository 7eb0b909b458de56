/*
 * Turns hue, saturation and brightness or hexadecimal text into channels from 0 to 1, and channels
 * back into text. Text that doesn't fit gives an empty optional. FromHtml() demands the "#" that
 * ToHtml() leaves out, so a written colour needs one in front before it can be read back.
 */
#include "engine/math/Color.h"

#include "engine/base/Format.h"
#include "engine/math/Numbers.h"

namespace Engine {

DEFINE_TYPE(Color, FIELDS(r, g, b, a))

Color Color::FromHsv(float hue, float saturation, float brightness) {
    // Each channel is full for a third of the circle around its own hue, and a ramp leads there on both sides.
    const auto channel = [&](float ownHue) {
        // Six times the way to ownHue, so 0 to 3. Hue 0.25 lies 0.25 from red: 1.5, halfway down
        // the ramp.
        const float distance = PingPong(hue - ownHue, 0.5f) * 6;
        return brightness * (1 - saturation * Clamp01(distance - 1));
    };
    return {channel(0), channel(1 / 3.f), channel(2 / 3.f)};
}

std::optional<Color> Color::FromHtml(std::string_view text) {
    if (!text.starts_with('#')) return std::nullopt;
    text.remove_prefix(1);
    // Five digits count as pairs and fail the remainder test below.
    const std::size_t digits = text.size() > 4 ? 2 : 1;
    const std::size_t count = text.size() / digits;
    if (text.size() % digits != 0 || (count != 3 && count != 4)) return std::nullopt;

    float channels[4] = {0, 0, 0, 1};
    for (std::size_t i = 0; i < count; ++i) {
        unsigned value = 0;
        for (const char c : text.substr(i * digits, digits)) {
            const std::size_t digit = std::string_view("0123456789abcdefABCDEF").find(c);
            if (digit == std::string_view::npos) return std::nullopt;
            // Capitals start at index 16, so 'A' gives 16 - 6 = 10.
            value = value * 16 + unsigned(digit < 16 ? digit : digit - 6);
        }
        channels[i] = float(value) / (digits == 2 ? 255.f : 15.f);
    }
    return Color(channels[0], channels[1], channels[2], channels[3]);
}

std::string Color::ToHtml() const {
    const auto byte = [](float channel) { return RoundToInt(Clamp01(channel) * 255); };
    return Format("{0:X2}{1:X2}{2:X2}{3:X2}", byte(r), byte(g), byte(b), byte(a));
}

}  // namespace Engine
