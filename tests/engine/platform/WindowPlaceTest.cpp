/*
 * Checks where a window is placed on screens of several sizes, given the area that panels leave
 * free.
 */
#include "engine/platform/WindowPlace.h"

#include <gtest/gtest.h>

#include <sstream>

using namespace Engine;

TEST(WindowPlace, FitsEveryScreen) {
    // Each screen without a panel of 30 below, or left of it.
    const struct {
        WindowPlace usable, window;
    } cases[] = {
        {{0, 0, 1024, 738}, {0, 36, 1024, 665}},        {{0, 0, 1366, 738}, {43, 36, 1280, 665}},
        {{0, 0, 1920, 1050}, {320, 165, 1280, 720}},    {{0, 0, 3840, 2130}, {658, 355, 2524, 1420}},
        {{30, 0, 3410, 1440}, {882, 240, 1706, 960}},   {{0, 0, 1080, 1890}, {0, 585, 1080, 720}},
        {{1920, 0, 1280, 994}, {1920, 137, 1280, 720}},
    };
    // In the fifth case the height is two thirds of 1440, 960, and 16:9 makes the width 1706.
    // Centred, x is 30 + (3410 - 1706) / 2 = 882.
    for (const auto& [usable, expected] : cases) {
        const WindowPlace place = WindowPlace::In(usable);
        std::ostringstream text;
        text << place.x << ", " << place.y << ", " << place.width << ", " << place.height;
        std::ostringstream wanted;
        wanted << expected.x << ", " << expected.y << ", " << expected.width << ", " << expected.height;
        // Compared as text, a failure shows all four numbers.
        EXPECT_EQ(text.str(), wanted.str());
    }
}
