#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/types/Reflect.h"

namespace Engine {

/// A length of time in ticks of 100 ns.
struct TimeSpan {
    static constexpr std::int64_t TicksPerSecond = 10'000'000;
    static constexpr std::int64_t TicksPerDay = 86'400 * TicksPerSecond;

    std::int64_t ticks = 0;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(std::int64_t ticks) : ticks(ticks) {}
    /// Rounded to the nearest millisecond.
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

    constexpr double TotalSeconds() const { return double(ticks) / TicksPerSecond; }
    constexpr double TotalMinutes() const { return TotalSeconds() / 60; }
    constexpr double TotalHours() const { return TotalSeconds() / 3600; }
    constexpr double TotalDays() const { return TotalSeconds() / 86400; }
    constexpr int Days() const { return int(ticks / TicksPerDay); }
    constexpr int Hours() const { return int(ticks / (3600 * TicksPerSecond) % 24); }
    constexpr int Minutes() const { return int(ticks / (60 * TicksPerSecond) % 60); }
    constexpr int Seconds() const { return int(ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const { return int(ticks / 10'000 % 1000); }

    constexpr TimeSpan operator+(TimeSpan o) const { return TimeSpan(ticks + o.ticks); }
    constexpr TimeSpan operator-(TimeSpan o) const { return TimeSpan(ticks - o.ticks); }
    constexpr TimeSpan operator-() const { return TimeSpan(-ticks); }
    constexpr auto operator<=>(const TimeSpan&) const = default;

    /// "11:59:58", with days and a fraction only when there are any: "1.11:59:58.5000000".
    std::string ToString() const;
    /// Writes the span by a pattern of d, hh, h, mm, m, ss, s, f…fffffff; a backslash keeps the next character:
    /// "hh\\:mm".
    std::string ToString(std::string_view pattern) const;
};

/// Weekdays as stored: Sunday is 0.
enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };
ENUM_NAMES(DayOfWeek, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)

/// A date and time of day in ticks of 100 ns since the start of year 1, without a time zone of its own.
struct DateTime {
    std::int64_t ticks = 0;

    constexpr DateTime() = default;
    constexpr explicit DateTime(std::int64_t ticks) : ticks(ticks) {}
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    /// The device's local time.
    static DateTime Now();
    static DateTime UtcNow();
    /// Whole seconds since 1970, UTC.
    static std::int64_t UnixNow();
    /// Local time less UTC, now.
    static TimeSpan LocalOffset();

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return int(ticks / (3600 * TimeSpan::TicksPerSecond) % 24); }
    int Minute() const { return int(ticks / (60 * TimeSpan::TicksPerSecond) % 60); }
    int Second() const { return int(ticks / TimeSpan::TicksPerSecond % 60); }
    int Millisecond() const { return int(ticks / 10'000 % 1000); }
    Engine::DayOfWeek DayOfWeek() const { return Engine::DayOfWeek((ticks / TimeSpan::TicksPerDay + 1) % 7); }
    /// Midnight at the start of this date.
    DateTime Date() const { return DateTime(ticks - ticks % TimeSpan::TicksPerDay); }
    /// Whether a local time that was noted earlier lies days ahead, as only a clock that was wrong can leave it. Time
    /// zones, and a player who sets the clock back for a day, don't get that far.
    bool IsFromWrongClock() const { return *this > Now() + TimeSpan::FromDays(3); }

    constexpr DateTime operator+(TimeSpan span) const { return DateTime(ticks + span.ticks); }
    constexpr DateTime operator-(TimeSpan span) const { return DateTime(ticks - span.ticks); }
    constexpr TimeSpan operator-(DateTime o) const { return TimeSpan(ticks - o.ticks); }
    constexpr auto operator<=>(const DateTime&) const = default;

    /// "2026-06-01 12:00:00", the one form that logs and names use.
    std::string ToString() const;
    /// Writes the date by a pattern of yyyy, MM, dd, HH, H, mm, ss, f…fffffff; everything else stands for itself, and a
    /// backslash keeps the next character.
    std::string ToString(std::string_view pattern) const;
};

}  // namespace Engine
