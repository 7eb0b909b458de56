#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/NumberText.h"
#include "engine/time/DateTime.h"

/// Numbers and times as players and reports see them.
namespace Vrumble::FormatHelper {

/// A whole number in groups, with at least two digits: 1,234,567 and 05.
std::string GetPrettyNumber(Number number);
inline std::string GetPrettyView(std::int64_t number) {
    return GetPrettyNumber(number);
}
/// Minutes, seconds and tenths, as a clock shows them: 01:15:3.
std::string GetPrettyTime(float seconds);
/// The shortest form of whole seconds: 45s, 10m, 1m30s.
std::string GetStringedTime(float seconds);

/// The start of 1970.
inline constexpr DateTime UnixTimeStart(719162 * TimeSpan::TicksPerDay);
/// Whole seconds since 1970.
std::int64_t DateTimeToUnix(DateTime date);
/// Raises OutOfRangeError before the year 1 and after 9999.
DateTime CreateDateFromUnix(std::int64_t seconds);

/// Neighbouring ranges that reports sort values into, each by its upper bound and that bound's name.
using Ranges = std::vector<std::pair<float, std::string>>;

const Ranges& DefaultFPSRanges();
/// Ranges of a car's lifetime, in seconds.
const Ranges& DefaultLifetimeRanges();
const Ranges& DefaultScoreRanges();

/// "40-50" for a value above 40 and up to 50, "60+" above the last bound, the first bound's name alone up to it.
std::string GetRange(float value, const Ranges& ranges);
std::string GetFPSRange(float avgFps);
std::string GetScoreRange(std::int64_t score);
std::string GetLifetimeRange_DefaultSelection(float lifetimeSeconds);

Ranges GenerateRanges(const std::function<std::string(float)>& nameConverter, std::span<const float> parts);
/// The bounds are seconds, named as `GetStringedTime` names them.
Ranges GenerateTimeRanges(std::span<const float> parts);

/// The address with "key=value" pairs behind a "?". Nothing is escaped.
std::string BuildURL(std::string_view baseURL, const std::vector<std::pair<std::string, std::string>>& parameters);

}  // namespace Vrumble::FormatHelper
