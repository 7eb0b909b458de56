#include "engine/platform/DisplayPace.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/time/Clock.h"

using namespace Engine;

TEST(DisplayPace, LeavesThePaceToTheDisplayAsLongAsItMakesTheGameWait) {
    ManualClock clock;
    Clock::SetCurrent(&clock);
    DisplayPace pace;
    // The frames of some seconds, of which the display lets through so many a second.
    const auto play = [&](double told, double shown) {
        double limit = 0;
        for (int frame = 0; frame < 600; ++frame) {
            limit = pace.Limit(told);
            clock.Advance(1 / std::min(limit, shown));
        }
        return limit;
    };
    constexpr double Endless = 1e9;
    // Systems round, and down at times.
    EXPECT_GT(play(60, 60.05), 60.05);
    EXPECT_GT(play(59, 59.94), 59.94);
    EXPECT_EQ(play(60, Endless), 60);
    EXPECT_GT(play(144, 143.9), 143.9) << "on another screen";
    EXPECT_EQ(play(144, Endless), 144) << "covered by another window";
    Clock::SetCurrent(nullptr);
}
