/*
 * Tests, cuts and marks up text. The Substring functions wrap the matching TryGetSubstring and
 * turn its false into nullopt.
 */
#include "core/values/StringExtensions.h"

#include "engine/base/Format.h"
#include "engine/base/Text.h"

namespace Vrumble {

bool IsValueValid(std::string_view value) {
    return !IsBlank(value);
}

bool Contains(std::string_view value, std::string_view substring, StringComparison comparisonType) {
    return comparisonType == StringComparison::Ordinal ? value.find(substring) != std::string_view::npos
                                                       : ContainsIgnoringCase(value, substring);
}

// Finds the first since, then the first until behind it, and copies what lies before until. The
// result is cleared before the search, so it is empty after a failure, and str must not be a view
// into it.
bool TryGetSubstring(std::string_view str, std::string_view since, std::string_view until, std::string& result,
                     bool excludeSince) {
    result.clear();
    const std::size_t start = str.find(since);
    if (start == std::string_view::npos) return false;
    // Starting behind since lets both marks be the same: in "|a|b" with "|" twice, the second one
    // ends the part.
    const std::size_t end = str.find(until, start + since.size());
    if (end == std::string_view::npos) return false;
    // Cutting the end off first keeps start valid. For "x[ab]" with "[" and "]", start is 1 and
    // end is 4: "x[ab" remains, which gives "ab", or "[ab" when since is kept.
    result = str.substr(0, end).substr(excludeSince ? start + since.size() : start);
    return true;
}

bool TryGetSubstring(std::string_view str, std::string_view since, std::string& result, bool excludeSince) {
    result.clear();
    const std::size_t start = str.find(since);
    if (start == std::string_view::npos) return false;
    // A since at the very end still succeeds, with an empty result if it is excluded, because
    // substr accepts a start equal to the length.
    result = str.substr(excludeSince ? start + since.size() : start);
    return true;
}

std::optional<std::string> Substring(std::string_view str, std::string_view since, std::string_view until,
                                     bool excludeSince) {
    std::string result;
    return TryGetSubstring(str, since, until, result, excludeSince) ? std::optional(result) : std::nullopt;
}

std::optional<std::string> Substring(std::string_view str, std::string_view since, bool excludeSince) {
    std::string result;
    return TryGetSubstring(str, since, result, excludeSince) ? std::optional(result) : std::nullopt;
}

std::string Colored(std::string_view str, Color color) {
    return Format("<color=#{0}>{1}</color>", color.ToHtml(), str);
}

std::string Colored(std::string_view str, float r, float g, float b, float a) {
    return Colored(str, Color(r, g, b, a));
}

std::string Resized(std::string_view str, Number size) {
    return Format("<size={0}>{1}</size>", ToText(size), str);
}

}  // namespace Vrumble
