#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/math/Color.h"
#include "engine/ui/Rect.h"
#include "engine/ui/TextAlignment.h"
#include "engine/ui/text/Font.h"

namespace Engine {

/// What a text does in a rectangle that is too narrow for it.
enum class TextFit {
    Wrap,    ///< breaks its lines
    Shrink,  ///< gets smaller, down to 85 %, and breaks its lines when that isn't enough
    Free,    ///< reaches beyond the edges
};
ENUM_NAMES(TextFit, Wrap, Shrink, Free)

/// How a text is set.
struct TextStyle {
    FontWeight weight = FontWeight::ExtraBold;
    float size = 25;        ///< units; capitals are 0.7 of it high
    float lineSpacing = 1;  ///< multiplies the distance between lines
    TextAlignment alignment = TextAlignment::Center;
    TextFit fit = TextFit::Wrap;
    bool isRich = true;           ///< reads the tags of RichText
    bool hasFixedDigits = false;  ///< all digits are as wide, so that a number that changes doesn't tremble
};

/// A text broken into lines, each of its signs in its place. Works the same with and without a picture.
class TextLayout {
public:
    /// Places are in the space of `box`. Without a width there is no limit.
    TextLayout(std::string_view text, const TextStyle& style, Rect box, bool hasLimit = true);

    struct Sign {
        std::uint32_t glyph = 0;
        std::uint32_t at = 0;  ///< the byte of the plain text where its character begins
        float advance = 0;     ///< to the next sign of the line
        float size = 0;        ///< units
        Vector2 place;         ///< where it stands on its line
        std::optional<Color> color;
    };
    struct Line {
        std::size_t firstSign = 0;
        std::size_t begin = 0;  ///< byte of the plain text
        std::size_t end = 0;    ///< the line break isn't part of it
        float width = 0;        ///< without the spaces at its end
        Vector2 place;          ///< where it begins, on the line that the letters stand on
        float size = 0;         ///< of its largest sign
    };

    const std::vector<Sign>& Signs() const { return signs; }
    const std::vector<Line>& Lines() const { return lines; }
    /// The widest line, and all lines together.
    Vector2 Size() const { return size; }

    /// Where the caret stands before the character at that byte.
    Vector2 CaretAt(std::size_t byte) const;
    /// The byte of the character before which a caret comes closest to the point.
    std::size_t ByteAt(Vector2 point) const;

private:
    class Setter;
    void Align(const TextStyle& style, Rect box);

    std::vector<Sign> signs;
    std::vector<Line> lines;
    Vector2 size;
};

}  // namespace Engine
