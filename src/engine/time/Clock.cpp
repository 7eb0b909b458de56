/*
 * Supplies the time from the machine, or from a clock set in its place. Current picks the one set
 * last and falls back to the machine's when that is null.
 */
#include "engine/time/Clock.h"

#include <chrono>
#include <cmath>
#include <ctime>

#include "engine/base/FirstUse.h"
#include "engine/time/DateTime.h"

namespace Engine {
namespace {

constexpr std::int64_t UnixStartTicks = 719'162 * TimeSpan::TicksPerDay;

class MachineClock final : public Clock {
public:
    std::int64_t Nanoseconds() override {
        return std::chrono::nanoseconds(std::chrono::steady_clock::now().time_since_epoch()).count();
    }

    std::int64_t UtcTicks() override {
        const std::chrono::nanoseconds sinceUnixStart = std::chrono::system_clock::now().time_since_epoch();
        return UnixStartTicks + sinceUnixStart.count() / 100;
    }

    // The offset is the one in force at the given moment, so summer time counts by that date and
    // not by today's.
    std::int64_t OffsetTicks(std::int64_t utcTicks) override {
        const std::time_t seconds = (utcTicks - UnixStartTicks) / TimeSpan::TicksPerSecond;
        std::tm local{};
        localtime_r(&seconds, &local);
        return local.tm_gmtoff * TimeSpan::TicksPerSecond;
    }
};

Clock* current = nullptr;

}  // namespace

Clock& Clock::Current() {
    static FirstUse<MachineClock> machine;
    return current ? *current : *machine;
}

void Clock::SetCurrent(Clock* clock) {
    current = clock;
}

ManualClock::ManualClock() : utcTicks(DateTime(2026, 6, 1, 12).ticks) {}

void ManualClock::Advance(double seconds) {
    const std::int64_t before = nanoseconds;
    // Two steps of 50 ns add 0 and then 1 tick (100 / 100 - 50 / 100), where cutting each alone
    // would add none.
    nanoseconds += std::llround(seconds * 1e9);
    // The ticks are cut from the whole time, so that many short steps don't lose what is under a tick each.
    utcTicks += nanoseconds / 100 - before / 100;
}

}  // namespace Engine
