#pragma once

#include <cstdint>
#include <functional>

#include "engine/events/Disposable.h"

namespace Engine {

/// What a timer waits for: a count that only grows. Times are in ticks of 100 ns, so that the rounding of many
/// small frame times doesn't cost a frame.
enum class TimerClock {
    Frames,
    GameTime,
    RealTime,
    LocalDate,  ///< moves as the player sets the device's clock
};

/// One-time calls in the `Timers` work of a frame. Waiting ones cost nothing, however many there are.
/// Those that are due run in the order of their moments; what they set in turn waits for the next frame.
class Timers {
public:
    static Disposable Set(TimerClock clock, std::int64_t moment, std::function<void()> action);

    static std::int64_t Now(TimerClock clock);
    /// Converts seconds. Below 0 becomes 0, and what no game lasts long enough for is cut.
    static std::int64_t Ticks(double seconds);
};

}  // namespace Engine
