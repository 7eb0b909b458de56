#include "engine/platform/DisplayPace.h"

#include "engine/time/Clock.h"

namespace Engine {

double DisplayPace::Limit(double newRate) {
    // A driver takes some pictures in advance, and systems round the rate.
    constexpr double Headroom = 1.1, ClearlyFaster = 1.05;
    constexpr int FramesToTell = 120;

    const std::int64_t now = Clock::Current().Nanoseconds();
    if (newRate != rate) {
        *this = {};
        rate = newRate;
        begin = now;
    } else if (++frames == FramesToTell) {
        isLeftToUs |= frames * 1e9 > rate * ClearlyFaster * double(now - begin);
        frames = 0;
        begin = now;
    }
    return isLeftToUs ? rate : rate * Headroom;
}

}  // namespace Engine
