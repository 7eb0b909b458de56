#pragma once

#include "core/formats/FormatHelper.h"
#include "engine/time/Stopwatch.h"

namespace Vrumble::Utils::TimeUtils {

inline std::int64_t ToUnix(DateTime date) {
    return FormatHelper::DateTimeToUnix(date);
}
inline DateTime CreateDateFromUnix(std::int64_t seconds) {
    return FormatHelper::CreateDateFromUnix(seconds);
}

/// 00:00 of the first such weekday after the date's own day.
inline DateTime GetNextDayOfWeek(DateTime date, DayOfWeek dayOfWeek) {
    const int days = (int(dayOfWeek) - int(date.DayOfWeek()) + 6) % 7 + 1;
    return date.Date() + TimeSpan(days * TimeSpan::TicksPerDay);
}

/// The time since a moment given in ticks of the local clock.
inline TimeSpan GetTimeSince(std::int64_t ticks) {
    return DateTime::Now() - DateTime(ticks);
}

/// A stopwatch that runs.
inline Stopwatch CreateWatchpoint() {
    Stopwatch stopwatch;
    stopwatch.Start();
    return stopwatch;
}
inline double GetMillisecsElapsed(const Stopwatch& stopwatch) {
    return stopwatch.ElapsedMilliseconds();
}

// Always 0: what measures by these ticks is switched off.
inline std::int64_t GetCurrentTicks() {
    return 0;
}
inline double GetMillisecondsSince(std::int64_t) {
    return 0;
}

}  // namespace Vrumble::Utils::TimeUtils
