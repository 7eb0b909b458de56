/*
 * Checks the small language in which signs are drawn, from its source text to the pixels and to
 * the messages for mistakes. Sketch draws a source at 48 pixels and samples it into six rows of
 * six characters, so that a table can hold the expected picture. Mistakes are found by the
 * constructor, before anything is drawn.
 */
#include "engine/ui/signs/SignDrawing.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"

namespace Engine {
namespace {

/// "#" where it is drawn, "." where not, at the middle of each sixth of the grid, from the top.
std::string Sketch(std::string_view source) {
    // At this size one unit of the source is one pixel. Samples lie at 4, 12, 20 and so on to 44,
    // so a box 24 wide covers three of them.
    const Image image = SignDrawing(source).Draw(48);
    std::string rows;
    for (int y = 4; y < 48; y += 8) {
        // The source counts y downward and the image's rows upward, hence 47 - y.
        for (int x = 4; x < 48; x += 8) rows += image.At(x, 47 - y).a > 127 ? '#' : '.';
        rows += ' ';
    }
    return rows;
}

TEST(SignDrawingTest, DrawsShapes) {
    const struct {
        const char* source;
        const char* sketch;
    } cases[] = {
        {"box 0 0 24 16", "###... ###... ...... ...... ...... ...... "},
        {"polygon 0 0 44 0 0 44", "#####. ####.. ###... ##.... #..... ...... "},
        {"box 0 0 48 48\ncut disc 24 24 10", "###### ###### ##..## ##..## ###### ###### "},
        {"line 6 M4 4H44V44", "###### .....# .....# .....# .....# .....# "},
        {"line 6 M4 20A16 16 0 0 1 36 20", ".###.. #...#. #...#. ...... ...... ...... "},
        {"around 4 box 20 0 8 8", "..##.. ...... #....# #....# ...... ..##.. "},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.source);
        EXPECT_EQ(Sketch(test.source), test.sketch);
    }
}

TEST(SignDrawingTest, NamesTheLineOfAMistake) {
    const struct {
        const char* source;
        const char* message;
    } cases[] = {
        {"disc 1 2 3  // a dot\n\nstar 1 2", "line 3: there is no shape \"star\""},
        {"disc 1 2", "line 1: a number is missing"},
        {"disc 1 2 3 4", "line 1: \"4\" is too much"},
        {"line 2 L3 4", "line 1: a path begins with M"},
    };
    for (const auto& test : cases) {
        try {
            SignDrawing drawing(test.source);
            // Reached only if the constructor has thrown nothing.
            ADD_FAILURE() << test.source;
        } catch (const DataError& error) {
            EXPECT_STREQ(error.what(), test.message);
        }
    }
}

}  // namespace
}  // namespace Engine
