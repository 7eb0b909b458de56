/*
 * Moves a manual clock to check that the limiter returns the time since the last frame, capped at
 * Frame::LongestSeconds.
 */
#include "engine/platform/FrameLimiter.h"

#include <gtest/gtest.h>

#include "engine/time/Clock.h"
#include "engine/time/Frame.h"

using namespace Engine;

TEST(FrameLimiter, AStallIsNoLeap) {
    ManualClock clock;
    Clock::SetCurrent(&clock);
    FrameLimiter limiter;
    clock.Advance(0.02);
    EXPECT_DOUBLE_EQ(limiter.Wait(0), 0.02);
    // An hour would take minutes of physics steps.
    clock.Advance(3600);
    EXPECT_EQ(limiter.Wait(0), Frame::LongestSeconds);
    // The clock is a local and mustn't stay current after the test.
    Clock::SetCurrent(nullptr);
}
