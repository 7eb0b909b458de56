/*
 * Paces a loop by sleeping towards a due time that moves on by one period a call, and measures the
 * time between calls.
 */
#include "engine/platform/FrameLimiter.h"

#include <algorithm>
#include <chrono>
#include <thread>

#include "engine/time/Clock.h"
#include "engine/time/Frame.h"

namespace Engine {

FrameLimiter::FrameLimiter() : lastFrame(Clock::Current().Nanoseconds()), due(lastFrame) {}

double FrameLimiter::Wait(double framesPerSecond) {
    Clock& clock = Clock::Current();
    if (framesPerSecond > 0) {
        const auto period = std::int64_t(1e9 / framesPerSecond);
        // At 50 frames a second, being 5 ms late leaves 15 of 20 ms to sleep.
        due = std::max(due + period, clock.Nanoseconds() - period);
        std::this_thread::sleep_for(std::chrono::nanoseconds(due - clock.Nanoseconds()));
    }
    const std::int64_t now = clock.Nanoseconds();
    const double seconds = double(now - lastFrame) / 1e9;
    lastFrame = now;
    return std::min(seconds, Frame::LongestSeconds);
}

}  // namespace Engine
