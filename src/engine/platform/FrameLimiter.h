#pragma once

#include <cstdint>

namespace Engine {

/// Lets a loop run at an even pace.
class FrameLimiter {
public:
    FrameLimiter();

    /// Sleeps until the next frame is due; not at all for a rate of 0. A frame that came late shortens the wait of
    /// those after it, but a long stall isn't caught up. Returns the real seconds since the last call, at most
    /// `Frame::LongestSeconds`: after a stall the game goes on from where it was.
    double Wait(double framesPerSecond);

private:
    std::int64_t lastFrame;  ///< nanoseconds
    std::int64_t due;        ///< nanoseconds
};

}  // namespace Engine
