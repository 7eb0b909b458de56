/*
 * Sets a text into lines and gives its signs their places. The constructor reads the tags, lets a
 * Setter place and break the signs at one scale, perhaps twice when the text has to shrink, and
 * then Align moves lines and signs into the box. Until Align, a sign's place counts from the start
 * of its line; afterwards it is in the box's space. CaretAt and ByteAt translate between bytes of
 * the plain text and those places, and rely on there being at least one line.
 */
#include "engine/ui/text/TextLayout.h"

#include <algorithm>
#include <limits>

#include "engine/base/Utf8.h"
#include "engine/ui/text/RichText.h"

namespace Engine {
namespace {

constexpr float NoLimit = std::numeric_limits<float>::infinity();
constexpr float SmallestShrink = 0.85f;
constexpr float FixedDigitWidth = 0.65f;  ///< of the size

// A text without tags gets one run from byte 0 with neither colour nor size, so the Setter needs
// no second way.
RichText Read(std::string_view text, bool isRich) {
    if (isRich) return RichText::Parse(text);
    return {.plain = std::string(text), .runs = {RichText::Run()}};
}

}  // namespace

/// Sets the text at one scale.
class TextLayout::Setter {
public:
    // Keeps references to the layout, the text and the style, so it must not outlive them. The
    // constructor uses it as a temporary.
    Setter(TextLayout& layout, const RichText& text, const TextStyle& style, float scale, float limit)
        : layout(layout), text(text), style(style), font(Font::Of(style.weight)), scale(scale), limit(limit) {}

    void Run() {
        // A second run at another scale starts afresh, or the signs of the measuring run would
        // stay.
        layout.signs.clear();
        layout.lines.clear();
        // Goes round at least once, so an empty text still has a line. `a` with a line break
        // behind it has two, the last of them empty.
        for (std::size_t begin = 0;;) {
            const std::size_t end = std::min(text.plain.find('\n', begin), text.plain.size());
            SetParagraph(begin, end);
            if (end == text.plain.size()) break;
            begin = end + 1;
        }
        layout.size = {};
        for (const Line& line : layout.lines) {
            layout.size.x = std::max(layout.size.x, line.width);
            layout.size.y += Font::LineHeight * style.lineSpacing * line.size;
        }
    }

private:
    void SetParagraph(std::size_t begin, std::size_t end) {
        const std::size_t first = layout.signs.size();
        for (std::size_t i = 0; i < text.runs.size(); ++i) {
            const RichText::Run& run = text.runs[i];
            const std::size_t runEnd = i + 1 < text.runs.size() ? text.runs[i + 1].begin : text.plain.size();
            // The part that the run and the paragraph share. A run may span several paragraphs,
            // and the line break between them becomes no sign.
            const std::size_t from = std::max(begin, run.begin);
            const std::size_t to = std::min(end, runEnd);
            if (from < to) Place(from, to, run);
        }
        BreakLines(first, begin, end);
    }

    void Place(std::size_t begin, std::size_t end, const RichText::Run& run) {
        const float size = run.size.value_or(style.size) * scale;
        std::string_view rest = std::string_view(text.plain).substr(begin, end - begin);
        while (!rest.empty()) {
            // The byte is worked out before TakeCharacter moves `rest` on.
            const auto at = static_cast<std::uint32_t>(end - rest.size());
            const char character = rest.front();
            const Font::Glyph glyph = font.Find(TakeCharacter(rest));
            Sign sign{
                .glyph = glyph.index, .at = at, .advance = glyph.advance * size, .size = size, .color = run.color};
            if (style.hasFixedDigits && character >= '0' && character <= '9') {
                // The digit stands in the middle of its cell: at size 20 the cell is 13 wide, and
                // a digit of 11 moves right by 1. AddLine adds to this shift instead of replacing
                // it.
                sign.place.x += (FixedDigitWidth * size - sign.advance) / 2;
                sign.advance = FixedDigitWidth * size;
            }
            layout.signs.push_back(sign);
        }
    }

    // Fills lines greedily and falls back to the last space or hyphen. With a limit of 50 and
    // signs of 10, `ab cdefg` overflows at `e`: the line ends after the space, and `c` and `d` go
    // down with a width of 50 - 30 = 20. Spaces never cause a break and may hang over the limit.
    void BreakLines(std::size_t first, std::size_t begin, std::size_t end) {
        const std::vector<Sign>& signs = layout.signs;
        std::size_t start = first;
        std::size_t breakAt = first;  ///< the last place after a space or hyphen
        float width = 0;
        float widthAtBreak = 0;
        for (std::size_t i = first; i < signs.size(); ++i) {
            const char character = text.plain[signs[i].at];
            // A hundredth keeps a text from breaking in a box that was made to fit it.
            if (character != ' ' && width + signs[i].advance > limit + 0.01f && i > start) {
                // A word longer than the line has no such place and is split before the sign that
                // doesn't fit. As `i > start`, a line gets at least one sign, however narrow the
                // box.
                const bool isWordWhole = breakAt > start;
                const std::size_t next = isWordWhole ? breakAt : i;
                // This line ends at the very byte where the next begins, while one before a line
                // break ends a byte earlier. ByteAt tells the two apart by that.
                AddLine(start, next, begin, signs[next].at);
                width -= isWordWhole ? widthAtBreak : width;
                begin = signs[next].at;
                start = breakAt = next;
                widthAtBreak = 0;
            }
            width += signs[i].advance;
            if (character == ' ' || character == '-') {
                breakAt = i + 1;
                widthAtBreak = width;
            }
        }
        AddLine(start, signs.size(), begin, end);
    }

    void AddLine(std::size_t firstSign, std::size_t endSign, std::size_t begin, std::size_t end) {
        // A line without signs keeps the style's size, so an empty line still takes its height.
        Line line{.firstSign = firstSign, .begin = begin, .end = end, .size = style.size * scale};
        float x = 0;
        for (std::size_t i = firstSign; i < endSign; ++i) {
            Sign& sign = layout.signs[i];
            // The largest sign makes room for itself; a line of small ones only is as low as they are.
            line.size = i == firstSign ? sign.size : std::max(line.size, sign.size);
            sign.place.x += x;
            x += sign.advance;
            // Spaces move `x` but not the width, so those at the end don't push a centred line
            // aside.
            if (text.plain[sign.at] != ' ') line.width = x;
        }
        layout.lines.push_back(line);
    }

    TextLayout& layout;
    const RichText& text;
    const TextStyle& style;
    const Font& font;
    float scale;
    float limit;
};

TextLayout::TextLayout(std::string_view text, const TextStyle& style, Rect box, bool hasLimit) {
    const RichText rich = Read(text, style.isRich);
    const float limit = hasLimit && style.fit != TextFit::Free && box.size.x > 0 ? box.size.x : NoLimit;
    // The first run has no limit and just measures. A text 400 wide in a box of 360 is set again
    // at 0.9 on one line. In a box of 300 it would need 0.75, so it is set at 0.85 and broken at
    // 300, unless it is one word, which shrinks as far as it must.
    if (style.fit == TextFit::Shrink) {
        Setter(*this, rich, style, 1, NoLimit).Run();
        if (size.x > limit) {
            const float scale = limit / size.x;
            // A second line would tear a long name apart.
            const bool isOneWord = rich.plain.find_first_of(" \n") == std::string::npos;
            const bool isEnough = isOneWord || scale >= SmallestShrink;
            Setter(*this, rich, style, isEnough ? scale : SmallestShrink, isEnough ? NoLimit : limit).Run();
        }
    } else {
        Setter(*this, rich, style, 1, limit).Run();
    }
    Align(style, box);
}

void TextLayout::Align(const TextStyle& style, Rect box) {
    // The alignment's number holds column and row: the remainder by 3 shifts a line by none, half
    // or all of the spare width, the quotient does the same downwards. Spare room may be negative,
    // and then a centred text reaches over both edges alike.
    const int place = static_cast<int>(style.alignment);
    const Vector2 spare = box.size - size;
    float top = box.Max().y - spare.y * float(place / 3) / 2;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        Line& line = lines[i];
        const float height = Font::LineHeight * style.lineSpacing * line.size;
        const float letters = (Font::Ascent + Font::Descent) * line.size;
        // The spare part of the height goes half above the letters, half below. At size 25 and
        // spacing 1 the line is 32.14 high and the letters 30, so the base line lies 1.07 + 24.58
        // = 25.65 below the top.
        line.place = {box.min.x + (box.size.x - line.width) * float(place % 3) / 2,
                      top - (height - letters) / 2 - Font::Ascent * line.size};
        const std::size_t endSign = i + 1 < lines.size() ? lines[i + 1].firstSign : signs.size();
        for (std::size_t sign = line.firstSign; sign < endSign; ++sign) signs[sign].place += line.place;
        top -= height;
    }
}

Vector2 TextLayout::CaretAt(std::size_t byte) const {
    // Searches from the end for a line that begins at or before the byte. At a place where a line
    // was broken the caret thus stands at the start of the lower line.
    std::size_t index = lines.size() - 1;
    while (index > 0 && lines[index].begin > byte) --index;
    const Line& line = lines[index];
    const std::size_t endSign = index + 1 < lines.size() ? lines[index + 1].firstSign : signs.size();
    Vector2 place = line.place;
    for (std::size_t i = line.firstSign; i < endSign && signs[i].at < byte; ++i) place.x += signs[i].advance;
    return place;
}

std::size_t TextLayout::ByteAt(Vector2 point) const {
    std::size_t index = 0;
    // The letters of a line reach a little below it.
    while (index + 1 < lines.size() && point.y < lines[index].place.y - Font::Descent * lines[index].size) ++index;
    const Line& line = lines[index];
    const std::size_t endSign = index + 1 < lines.size() ? lines[index + 1].firstSign : signs.size();
    float x = line.place.x;
    for (std::size_t i = line.firstSign; i < endSign; ++i) {
        // The middle of a sign decides: left of it the caret goes before this character, right of
        // it before the next.
        if (point.x < x + signs[i].advance / 2) return signs[i].at;
        x += signs[i].advance;
    }
    // Behind the last character, but before the space that a broken line ends with.
    return index + 1 < lines.size() && endSign > line.firstSign && line.end == lines[index + 1].begin
               ? signs[endSign - 1].at
               : line.end;
}

}  // namespace Engine
