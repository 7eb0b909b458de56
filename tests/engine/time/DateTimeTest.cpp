/*
 * Checks dates and time spans against known calendar facts and written patterns, then the clocks
 * they are read from. Dates and spans both count in ticks, so differences and sums are exact to
 * the last of seven decimals. The manual clock is made current for its test and taken back at the
 * end, while the last test reads the machine's own time zone.
 */
#include "engine/time/DateTime.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/time/Clock.h"

using namespace Engine;

namespace {

TEST(DateTime, KeepsToTheCalendar) {
    EXPECT_EQ(DateTime(1970, 1, 1).ticks, 621'355'968'000'000'000);
    EXPECT_EQ((DateTime(2024, 2, 28) + TimeSpan::FromDays(1)).ToString(), "2024-02-29 00:00:00");
    // 2100 is no leap year, being divisible by 100 but not by 400; 2000 is one, which gives the
    // 366 days below.
    EXPECT_EQ((DateTime(2100, 2, 28) + TimeSpan::FromDays(1)).ToString(), "2100-03-01 00:00:00");
    EXPECT_EQ((DateTime(2001, 3, 1) - DateTime(2000, 3, 1)).Days(), 365);
    EXPECT_EQ((DateTime(2000, 3, 1) - DateTime(1999, 3, 1)).Days(), 366);
    EXPECT_EQ((DateTime(2026, 1, 1) - TimeSpan(1)).ToString("yyyy.MM.dd HH:mm:ss.fffffff"),
              "2025.12.31 23:59:59.9999999");
    EXPECT_EQ(DateTime(2026, 6, 1).DayOfWeek(), DayOfWeek::Monday);
    EXPECT_EQ(DateTime().ToString(), "0001-01-01 00:00:00");

    EXPECT_THROW(DateTime(2023, 2, 29), OutOfRangeError);
    // Cut to a byte, 257 would be 1 and pass for January.
    EXPECT_THROW(DateTime(2023, 257, 1), OutOfRangeError);
    EXPECT_THROW(DateTime(2023, 1, 1, 24), OutOfRangeError);
}

TEST(DateTime, WritesPatterns) {
    const DateTime date = DateTime(2026, 6, 1, 7, 5, 9) + TimeSpan::FromSeconds(0.25);
    // Patterns cut off and don't round: 0.25 s is written as .2.
    EXPECT_EQ(date.ToString(" yyyy-MM-dd H-mm-ss.f"), " 2026-06-01 7-05-09.2");

    const TimeSpan span = DateTime(2026, 6, 1, 11, 59, 58) - DateTime(2026, 6, 1);
    EXPECT_EQ(span.ToString(), "11:59:58");
    EXPECT_EQ((span + TimeSpan::FromDays(1) + TimeSpan::FromSeconds(0.5)).ToString(), "1.11:59:58.5000000");
    EXPECT_EQ((-span).ToString(), "-11:59:58");
    EXPECT_EQ(span.ToString("hh\\:mm\\:ss"), "11:59:58");
    EXPECT_EQ(TimeSpan::FromSeconds(65).ToString("m\\:ss"), "1:05");
    EXPECT_THROW(TimeSpan::FromSeconds(1e300), OutOfRangeError);
}

TEST(ManualClock, MovesDateAndTimeTogether) {
    ManualClock clock;
    clock.SetOffsetTicks(3 * 3600 * TimeSpan::TicksPerSecond);
    Clock::SetCurrent(&clock);
    // A sixtieth of a second is no whole number of ticks, yet sixty of them have to make one
    // second to the microsecond.
    for (int frame = 0; frame < 60; ++frame) clock.Advance(1.0 / 60);
    EXPECT_EQ(DateTime::UtcNow().ToString("HH:mm:ss.ffffff"), "12:00:01.000000");
    EXPECT_EQ(DateTime::Now().Hour(), 15);
    // Unix time counts in UTC, so the offset of three hours doesn't enter.
    EXPECT_EQ(DateTime::UnixNow(), 1'780'315'201);
    Clock::SetCurrent(nullptr);
}

TEST(MachineClock, KnowsTheTimeZone) {
    // In TZ the sign is the other way round: -5:30 lies ahead of UTC.
    setenv("TZ", "IST-5:30", 1);
    tzset();
    EXPECT_EQ(DateTime::LocalOffset().ToString(), "05:30:00");
    EXPECT_GT(DateTime::UtcNow(), DateTime(2020, 1, 1));
}

}  // namespace
