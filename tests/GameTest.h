#pragma once

#include <gtest/gtest.h>

#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "engine/time/Frame.h"

/// Steps the real engine by hand: a clock that moves only with the frames, no display, no sound.
class GameTest : public ::testing::Test {
protected:
    GameTest() { Engine::Clock::SetCurrent(&clock); }

    void Step(int frames = 1, double secondsEach = 1.0 / 60) {
        for (int i = 0; i < frames; ++i) {
            clock.Advance(secondsEach);
            Engine::Frame::Run(secondsEach);
        }
    }

    /// Runs frames of 1/60 s until that much time has passed.
    void StepSeconds(double seconds) { Step(static_cast<int>(seconds * 60 + 0.5)); }

    inline static Engine::ManualClock& clock = *new Engine::ManualClock();
};
