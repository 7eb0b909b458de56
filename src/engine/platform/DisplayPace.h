#pragma once

#include <cstdint>

namespace Engine {

/// Finds out whether the display makes the game wait for it. Drivers may promise that and not do it.
class DisplayPace {
public:
    /// Frames a second to keep to on a display that shows `rate` pictures; to be asked once a frame. A little above the
    /// rate at first, so that the display alone sets the pace, and the rate itself once the frames have come faster.
    double Limit(double rate);

private:
    double rate = 0;
    int frames = 0;          ///< since `begin`
    std::int64_t begin = 0;  ///< nanoseconds
    bool isLeftToUs = false;
};

}  // namespace Engine
