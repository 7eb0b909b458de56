#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/types/Reflect.h"

namespace Engine {

enum class FontWeight {
    Bold,       ///< reading text, captions
    ExtraBold,  ///< names, numbers, blocks
};
ENUM_NAMES(FontWeight, Bold, ExtraBold)

/// The letters of one weight. Lengths are parts of the text's size, so a text is as wide on every screen.
class Font {
public:
    /// Raises NotSupportedError when the font isn't installed.
    static const Font& Of(FontWeight weight);

    ~Font();
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    /// Above and below the line that the letters stand on.
    static constexpr float Ascent = 0.983f;
    static constexpr float Descent = 0.217f;
    /// Distance from one line to the next, in font sizes.
    static constexpr float LineHeight = 1.2857f;

    struct Glyph {
        std::uint32_t index = 0;  ///< in the font
        float advance = 0;        ///< to the next one; the font knows no exceptions for certain pairs
    };
    /// A character that the font lacks is an empty box.
    Glyph Find(char32_t character) const;

    /// How a glyph looks: 0 to 255 for each pixel, row by row from the top.
    struct Picture {
        int width = 0;
        int height = 0;
        int left = 0;  ///< pixels from the glyph's place to the left edge
        int top = 0;   ///< pixels from the base line up to the glyph's top
        std::vector<std::uint8_t> pixels;
    };
    Picture Draw(std::uint32_t glyph, int pixelsHigh) const;

private:
    explicit Font(FontWeight weight);

    struct Face;
    std::unique_ptr<Face> face;
};

}  // namespace Engine
