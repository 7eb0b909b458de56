/*
 * Turns numbers and times into text and sorts values into named ranges. Each default table is
 * built on its first use from the bounds below, pairing a bound with its name, and GetRange walks
 * the pairs in order to find where a value belongs. A table therefore needs at least one pair and
 * ascending bounds.
 */
#include "core/formats/FormatHelper.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"

namespace Vrumble::FormatHelper {
namespace {

constexpr float FPSParts[] = {0, 10, 20, 30, 40, 50, 60};
constexpr float LifetimeParts[] = {0, 5, 10, 20, 40, 60, 120, 240, 360, 600, 900};
constexpr float ScoreParts[] = {0,    10,   50,   100,  200,  300,  400,   500,   750,
                                1000, 1500, 2000, 3000, 5000, 7500, 10000, 15000, 20000};

Ranges GenerateNumberRanges(std::span<const float> parts) {
    return GenerateRanges([](float part) { return ToText(part); }, parts);
}

}  // namespace

std::string GetPrettyNumber(Number number) {
    return ToText(number, "0,0");
}

std::string GetPrettyTime(float seconds) {
    // The fraction is cut, not rounded, and so are the tenths: 75.39 gives 01:15:3. Minutes don't
    // carry over into hours, so 3600 gives 60:00:0.
    const int whole = int(seconds);
    return Format("{0:D2}:{1:D2}:{2}", whole / 60, whole % 60, int((seconds - whole) * 10));
}

std::string GetStringedTime(float seconds) {
    const int whole = int(seconds);
    const std::string minutes = std::to_string(whole / 60) + "m", rest = std::to_string(whole % 60) + "s";
    // Checking the minutes first makes 0 come out as 0s, not as 0m. Fractions are dropped: 61.9
    // gives 1m1s.
    if (whole / 60 == 0) return rest;
    return whole % 60 == 0 ? minutes : minutes + rest;
}

std::int64_t DateTimeToUnix(DateTime date) {
    // The division cuts toward zero, so half a second before 1970 gives 0, just as half a second
    // after it does.
    return (date - UnixTimeStart).ticks / TimeSpan::TicksPerSecond;
}

DateTime CreateDateFromUnix(std::int64_t seconds) {
    static const std::int64_t first = DateTimeToUnix(DateTime());
    static const std::int64_t last = DateTimeToUnix(DateTime(9999, 12, 31, 23, 59, 59));
    // The check has to come before the multiplication by ticks, which a huge number of seconds
    // would overflow.
    if (seconds < first || seconds > last) throw OutOfRangeError("seconds", "no date is that far away");
    return UnixTimeStart + TimeSpan(seconds * TimeSpan::TicksPerSecond);
}

const Ranges& DefaultFPSRanges() {
    static FirstUse<const Ranges> ranges(GenerateNumberRanges(FPSParts));
    return ranges;
}

const Ranges& DefaultLifetimeRanges() {
    static FirstUse<const Ranges> ranges(GenerateTimeRanges(LifetimeParts));
    return ranges;
}

const Ranges& DefaultScoreRanges() {
    static FirstUse<const Ranges> ranges(GenerateNumberRanges(ScoreParts));
    return ranges;
}

// Looks for the first bound that the value doesn't exceed. With the FPS bounds, 45 stops at 50 and
// gives 40-50, 40 stops at 40 and gives 30-40, 0 gives 0, and 61 passes them all and gives 60+.
std::string GetRange(float value, const Ranges& ranges) {
    // An average of nothing is above no bound.
    const auto range = std::ranges::find_if(ranges, [&](const auto& range) { return !(value > range.first); });
    if (range == ranges.end()) return ranges.back().second + "+";
    return range == ranges.begin() ? range->second : std::prev(range)->second + "-" + range->second;
}

std::string GetFPSRange(float avgFps) {
    return GetRange(avgFps, DefaultFPSRanges());
}

std::string GetScoreRange(std::int64_t score) {
    // A float holds whole numbers exactly up to 16,777,216, far beyond the last bound of 20000, so
    // rounding can't move a score into another range.
    return GetRange(float(score), DefaultScoreRanges());
}

std::string GetLifetimeRange_DefaultSelection(float lifetimeSeconds) {
    // 90 seconds lie between the bounds 60 and 120, whose names make 1m-2m.
    return GetRange(lifetimeSeconds, DefaultLifetimeRanges());
}

// The bounds stay in the order given; nothing sorts them, so the caller has to pass them ascending
// for GetRange to work.
Ranges GenerateRanges(const std::function<std::string(float)>& nameConverter, std::span<const float> parts) {
    Ranges ranges;
    for (const float part : parts) ranges.emplace_back(part, nameConverter(part));
    return ranges;
}

Ranges GenerateTimeRanges(std::span<const float> parts) {
    return GenerateRanges(GetStringedTime, parts);
}

std::string BuildURL(std::string_view baseURL, const std::vector<std::pair<std::string, std::string>>& parameters) {
    std::vector<std::string> pairs;
    for (const auto& [key, value] : parameters) pairs.push_back(key + "=" + value);
    // A question mark at the end of the address is cut first, so that it isn't doubled. With no
    // parameters the result still ends in one.
    return std::string(TrimEnd(baseURL, "?")) + "?" + Join(pairs, "&");
}

}  // namespace Vrumble::FormatHelper
