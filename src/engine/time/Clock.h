#pragma once

#include <cstdint>

namespace Engine {

/// Where `Time`, `DateTime::Now` and every stopwatch get the time from.
class Clock {
public:
    virtual ~Clock() = default;
    /// Nanoseconds since an arbitrary moment; never runs backwards.
    virtual std::int64_t Nanoseconds() = 0;
    /// UTC in ticks of 100 ns since the start of year 1.
    virtual std::int64_t UtcTicks() = 0;
    /// Local time less UTC, in ticks, at that moment.
    virtual std::int64_t OffsetTicks(std::int64_t utcTicks) = 0;

    static Clock& Current();
    /// Null brings back the machine's own clock. The caller keeps the clock alive.
    static void SetCurrent(Clock* clock);
};

/// A clock that moves only when told to. Tests and scripted runs step the game with it.
class ManualClock final : public Clock {
public:
    /// Starts at noon of 1 June 2026, UTC, in a zone without offset.
    ManualClock();

    std::int64_t Nanoseconds() override { return nanoseconds; }
    std::int64_t UtcTicks() override { return utcTicks; }
    std::int64_t OffsetTicks(std::int64_t) override { return offsetTicks; }

    void Advance(double seconds);
    /// Moves the date alone, as a player does who sets the device's clock.
    void SetUtcTicks(std::int64_t ticks) { utcTicks = ticks; }
    void SetOffsetTicks(std::int64_t ticks) { offsetTicks = ticks; }

private:
    std::int64_t nanoseconds = 0;
    std::int64_t utcTicks;
    std::int64_t offsetTicks = 0;
};

}  // namespace Engine
