/*
 * Converts between ticks, calendar dates and text. Dates and spans are plain tick counts; calendar
 * fields are worked out through std::chrono on request, and the present time comes from the
 * current Clock. Both kinds of text go through WritePattern, which gets the ticks for the fraction
 * and a table of letters with their values.
 */
#include "engine/time/DateTime.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <initializer_list>
#include <limits>

#include "engine/base/Error.h"
#include "engine/time/Clock.h"

namespace Engine {
namespace {

/// Days from the start of year 1 to the start of 1970.
constexpr std::int64_t UnixStartDay = 719'162;

std::chrono::year_month_day Calendar(std::int64_t ticks) {
    // The calendar of std::chrono counts days from 1970: day 719'163 since year 1 becomes 1, which
    // is 2 January 1970.
    const std::int64_t day = ticks / TimeSpan::TicksPerDay - UnixStartDay;
    return std::chrono::sys_days(std::chrono::days(day));
}

// Pads with zeros but never cuts: 5 with two digits gives "05", 123 gives "123".
std::string Digits(std::int64_t value, std::size_t atLeast) {
    std::string text = std::to_string(value);
    if (text.size() < atLeast) text.insert(0, atLeast - text.size(), '0');
    return text;
}

/// A letter of a pattern, written as often as it wants digits.
struct PatternPart {
    char letter;
    std::size_t longest;
    std::int64_t value;
};

std::string WritePattern(std::string_view pattern, std::int64_t ticks, std::initializer_list<PatternPart> parts) {
    std::string text;
    while (!pattern.empty()) {
        const char letter = pattern.front();
        // A backslash at the very end has nothing to keep and is written as itself.
        if (letter == '\\' && pattern.size() > 1) {
            text += pattern[1];
            pattern.remove_prefix(2);
            continue;
        }
        // When the same letter fills the rest of the pattern, the search returns npos, and the
        // minimum turns that into the length left.
        const std::size_t run = std::min(pattern.find_first_not_of(letter), pattern.size());
        const auto* part = std::ranges::find(parts, letter, &PatternPart::letter);
        std::size_t count = 1;
        if (letter == 'f') {
            count = std::min<std::size_t>(run, 7);
            // The fraction is cut, not rounded. Half a second is 5'000'000 ticks, so "ff" writes
            // "50"; the padding to seven digits keeps leading zeros.
            text += Digits(ticks % TimeSpan::TicksPerSecond, 7).substr(0, count);
        } else if (part != parts.end()) {
            count = std::min(run, part->longest);
            text += Digits(part->value, count);
        } else {
            text += letter;
        }
        // Takes off just what was written. Letters beyond the longest form start a new part: "HHH"
        // at 5 o'clock gives "055".
        pattern.remove_prefix(count);
    }
    return text;
}

}  // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
    const double milliseconds = std::round(seconds * 1000);
    constexpr double Longest = double(std::numeric_limits<std::int64_t>::max() / 10'000);
    // Written as a negation so that NaN is refused too. Below the limit, neither the cast nor the
    // product with 10'000 can overflow.
    if (!(std::abs(milliseconds) < Longest)) throw OutOfRangeError("seconds", "no time span is that long");
    return TimeSpan(std::int64_t(milliseconds) * 10'000);
}

// The sign is written here because the pattern form drops it: minus 90 seconds becomes
// "-00:01:30".
std::string TimeSpan::ToString() const {
    std::string text = ticks < 0 ? "-" : "";
    if (Days() != 0) text += ToString("d.");
    text += ToString("hh:mm:ss");
    if (ticks % TicksPerSecond != 0) text += ToString(".fffffff");
    return text;
}

std::string TimeSpan::ToString(std::string_view pattern) const {
    // The remainder is taken before abs, as the lowest 64-bit value has no positive counterpart.
    return WritePattern(pattern, std::abs(ticks % TicksPerDay),
                        {{'d', 8, std::abs(Days())},
                         {'h', 2, std::abs(Hours())},
                         {'m', 2, std::abs(Minutes())},
                         {'s', 2, std::abs(Seconds())}});
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
    const auto in = [](int value, int from, int to) { return value >= from && value <= to; };
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(unsigned(month)),
                                           std::chrono::day(unsigned(day))};
    // The ranges are checked on the plain ints, since the chrono types are narrow and may not keep
    // a value far outside. What is left for ok() are days that a month lacks, such as 30 February.
    const bool isDate = in(year, 1, 9999) && in(month, 1, 12) && in(day, 1, 31) && date.ok();
    const bool isTime = in(hour, 0, 23) && in(minute, 0, 59) && in(second, 0, 59);
    if (!isDate || !isTime) throw OutOfRangeError("date", "there is no such date or time");
    const std::int64_t days = std::chrono::sys_days(date).time_since_epoch().count() + UnixStartDay;
    ticks = days * TimeSpan::TicksPerDay + (hour * 3600 + minute * 60 + second) * TimeSpan::TicksPerSecond;
}

DateTime DateTime::Now() {
    // Read once, so that the offset belongs to the very moment it is added to.
    const std::int64_t utc = Clock::Current().UtcTicks();
    return DateTime(utc + Clock::Current().OffsetTicks(utc));
}

DateTime DateTime::UtcNow() {
    return DateTime(Clock::Current().UtcTicks());
}

std::int64_t DateTime::UnixNow() {
    return (Clock::Current().UtcTicks() - UnixStartDay * TimeSpan::TicksPerDay) / TimeSpan::TicksPerSecond;
}

TimeSpan DateTime::LocalOffset() {
    return TimeSpan(Clock::Current().OffsetTicks(Clock::Current().UtcTicks()));
}

int DateTime::Year() const {
    return int(Calendar(ticks).year());
}

int DateTime::Month() const {
    return int(unsigned(Calendar(ticks).month()));
}

int DateTime::Day() const {
    return int(unsigned(Calendar(ticks).day()));
}

std::string DateTime::ToString() const {
    return ToString("yyyy-MM-dd HH:mm:ss");
}

std::string DateTime::ToString(std::string_view pattern) const {
    // The time of day is enough here, as WritePattern uses the ticks for the fraction alone. Case
    // matters in the table: M is the month, m the minute.
    return WritePattern(pattern, ticks % TimeSpan::TicksPerDay,
                        {{'y', 4, Year()},
                         {'M', 2, Month()},
                         {'d', 2, Day()},
                         {'H', 2, Hour()},
                         {'m', 2, Minute()},
                         {'s', 2, Second()}});
}

}  // namespace Engine
