/*
 * Checks how text with tags becomes runs of style, and how a layout breaks, shrinks, measures and
 * aligns lines and finds the caret. Expected widths are mostly taken from WidthOf instead of being
 * written as numbers, so those cases compare one layout with another. Positions in text are bytes,
 * which matters for the Cyrillic samples with two bytes to a letter.
 */
#include "engine/ui/text/TextLayout.h"

#include <gtest/gtest.h>

#include "engine/ui/text/RichText.h"

namespace Engine {
namespace {

/// The lines of the layout, with "|" between them.
std::string LinesOf(std::string_view plain, const TextLayout& layout) {
    std::string lines;
    for (const TextLayout::Line& line : layout.Lines()) {
        if (!lines.empty()) lines += '|';
        // A line's range leaves out its newline but keeps the spaces at its end, which is why
        // expected lines can end in a space before the bar.
        lines += plain.substr(line.begin, line.end - line.begin);
    }
    return lines;
}

float WidthOf(std::string_view text, const TextStyle& style = {}) {
    // The empty box has no width, and a width of zero means that lines aren't broken.
    return TextLayout(text, style, {}, false).Size().x;
}

TEST(RichTextTest, TakesOutItsOwnTagsOnly) {
    // Tags may overlap without nesting: in the third case the size ends at byte 2 while the red
    // goes on to byte 3, where a last run without style begins at the end of the text. Unknown
    // tags, bad values and a closing tag without an opening one stay in the text.
    const struct {
        const char* text;
        const char* plain;
        const char* runs;  ///< begin, red in percent or "-", size or "-"
    } cases[] = {
        {"plain", "plain", "0--"},
        {"<color=#FF0000FF>a</color>b", "ab", "0,100- 1--"},
        {"<size=40>a<color=red>b</size>c</color>", "abc", "0-,40 1,100,40 2,100- 3--"},
        {"1 < 2 <b>x</b> <color=#12> <size=0></size>", "1 < 2 <b>x</b> <color=#12> <size=0></size>", "0--"},
        {"<color=yellow>open", "open", "0,100-"},
        {"end <", "end <", "0--"},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.text);
        const RichText rich = RichText::Parse(test.text);
        EXPECT_EQ(rich.plain, test.plain);
        std::string runs;
        for (const RichText::Run& run : rich.runs) {
            if (!runs.empty()) runs += ' ';
            runs += std::to_string(run.begin);
            runs += run.color ? "," + std::to_string(int(run.color->r * 100)) : "-";
            runs += run.size ? "," + std::to_string(int(*run.size)) : "-";
        }
        EXPECT_EQ(runs, test.runs);
    }
}

TEST(TextLayoutTest, IsAsWideWithEveryFormOfTheFont) {
    // Some systems install a file for each weight, others one for all.
    EXPECT_NEAR(WidthOf("Vrumble 100%", {.weight = FontWeight::Bold, .size = 100}), 688.2f, 0.1f);
    EXPECT_NEAR(WidthOf("Vrumble 100%", {.weight = FontWeight::ExtraBold, .size = 100}), 709.9f, 0.1f);
}

TEST(TextLayoutTest, BreaksLinesBetweenWords) {
    const std::string text = "Разбейте полицейских машин: 10";
    const float firstWord = WidthOf("Разбейте");
    // A line exactly as wide as its box isn't broken. Shrink keeps one line in a box of 0.86 of
    // the full width but breaks it at 0.84, so the smallest scale lies between these.
    const struct {
        float width;
        TextFit fit;
        const char* lines;
    } cases[] = {
        {WidthOf(text), TextFit::Wrap, "Разбейте полицейских машин: 10"},
        {WidthOf(text) - 1, TextFit::Wrap, "Разбейте полицейских машин: |10"},
        {WidthOf("полицейских"), TextFit::Wrap, "Разбейте |полицейских |машин: 10"},
        {firstWord / 2, TextFit::Free, "Разбейте полицейских машин: 10"},
        {WidthOf(text) * 0.86f, TextFit::Shrink, "Разбейте полицейских машин: 10"},
        {WidthOf(text) * 0.84f, TextFit::Shrink, "Разбейте полицейских машин: |10"},
        {0, TextFit::Wrap, "Разбейте полицейских машин: 10"},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.width);
        const TextLayout layout(text, {.fit = test.fit}, {{}, {test.width, 100}});
        EXPECT_EQ(LinesOf(text, layout), test.lines);
        if (test.width > 0 && test.fit != TextFit::Free) {
            EXPECT_LE(layout.Size().x, test.width + 0.02f);
        }
    }
    // A word that is too long for a line is cut.
    const TextLayout layout("Mississippi", {}, {{}, {WidthOf("Missi") + 0.1f, 100}});
    // Only the first line is compared, as the cut depends on the widths of the letters.
    EXPECT_EQ(LinesOf("Mississippi", layout).substr(0, 6), "Missi|");
    // One that may shrink, and stands alone, stays whole.
    const TextLayout shrunk("Mississippi", {.fit = TextFit::Shrink}, {{}, {WidthOf("Mississippi") / 2, 100}});
    EXPECT_EQ(LinesOf("Mississippi", shrunk), "Mississippi");
    // Two newlines in a row leave an empty line between them.
    EXPECT_EQ(LinesOf("a\n\nb", TextLayout("a\n\nb", {}, {{}, {50, 50}})), "a||b");
}

TEST(TextLayoutTest, MeasuresTheSameAtEverySize) {
    EXPECT_GT(WidthOf("Ж"), 10);
    // The style's own size is 25, as the tag of size 50 below also shows by doubling its letter.
    EXPECT_FLOAT_EQ(WidthOf("Hi", {.size = 50}), 2 * WidthOf("Hi", {.size = 25}));
    // With fixed digits a clock keeps its width while it runs.
    EXPECT_FLOAT_EQ(WidthOf("11:11", {.hasFixedDigits = true}), WidthOf("48:00", {.hasFixedDigits = true}));
    EXPECT_FLOAT_EQ(WidthOf("a<size=50>b</size>"), WidthOf("a") + 2 * WidthOf("b"));
    // Spaces at the end of a line take no room.
    EXPECT_FLOAT_EQ(WidthOf("end  "), WidthOf("end"));
}

TEST(TextLayoutTest, StandsWhereItIsAligned) {
    // The box is given by its corner and size, so it reaches from -100 to 100 and from -50 to 50,
    // with y upward.
    const Rect box{{-100, -50}, {200, 100}};
    const float width = WidthOf("Text");
    const float height = 25 * Font::LineHeight;
    const struct {
        TextAlignment alignment;
        float left, top;
    } cases[] = {
        {TextAlignment::TopLeft, -100, 50},
        {TextAlignment::Center, -width / 2, height / 2},
        {TextAlignment::BottomRight, 100 - width, -50 + height},
    };
    for (const auto& test : cases) {
        const TextLayout layout("Text", {.alignment = test.alignment}, box);
        EXPECT_NEAR(layout.Lines()[0].place.x, test.left, 0.01f);
        // The letters stand in the middle of their line.
        const float above = (height - 25 * (Font::Ascent + Font::Descent)) / 2 + 25 * Font::Ascent;
        // The place of a line is on its baseline: from the top of the line, half of the spare
        // height and then the ascent.
        EXPECT_NEAR(layout.Lines()[0].place.y, test.top - above, 0.01f);
    }
}

TEST(TextLayoutTest, FindsThePlaceOfTheCaret) {
    const std::string text = "Где я\nтут";
    const TextLayout layout(text, {.alignment = TextAlignment::TopLeft}, {{}, {300, 100}});
    // These are starts of letters or ends of lines. Byte 9 is the newline, so its caret stands at
    // the end of the first line, while byte 10 begins the second.
    for (const std::size_t byte : {0u, 2u, 6u, 7u, 9u, 10u, 14u, 16u}) {
        SCOPED_TRACE(byte);
        EXPECT_EQ(layout.ByteAt(layout.CaretAt(byte)), byte);
    }
    // Points outside the text go to the nearest end of their line, and below the last line to the
    // last one.
    EXPECT_EQ(layout.ByteAt({-50, 90}), 0u);
    EXPECT_EQ(layout.ByteAt({500, 90}), 9u);
    EXPECT_EQ(layout.ByteAt({500, -50}), text.size());
}

}  // namespace
}  // namespace Engine
