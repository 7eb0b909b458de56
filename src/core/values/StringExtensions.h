#pragma once

#include <algorithm>
#include <concepts>
#include <optional>
#include <string>
#include <string_view>

#include "core/Vrumble.h"
#include "engine/base/NumberText.h"
#include "engine/math/Color.h"

namespace Vrumble {

/// Whether there is more in the text than white space.
bool IsValueValid(std::string_view value);

enum class StringComparison { Ordinal, OrdinalIgnoreCase };
bool Contains(std::string_view value, std::string_view substring, StringComparison comparisonType);

/// The place of the first character that matches, or -1.
template <std::predicate<char> Predicate>
int IndexOf(std::string_view value, Predicate predicate) {
    const auto found = std::find_if(value.begin(), value.end(), predicate);
    return found == value.end() ? -1 : int(found - value.begin());
}
/// The place of the last character that matches, or -1.
template <std::predicate<char> Predicate>
int LastIndexOf(std::string_view value, Predicate predicate) {
    return int(value.rend() - std::find_if(value.rbegin(), value.rend(), predicate)) - 1;
}

/// What stands from the first `since` up to the next `until`, or up to the end. `since` belongs to it unless it is
/// excluded.
bool TryGetSubstring(std::string_view str, std::string_view since, std::string_view until, std::string& result,
                     bool excludeSince);
bool TryGetSubstring(std::string_view str, std::string_view since, std::string& result, bool excludeSince);
/// The part of the text between the two marks; nothing when a mark is missing.
std::optional<std::string> Substring(std::string_view str, std::string_view since, std::string_view until,
                                     bool excludeSince);
std::optional<std::string> Substring(std::string_view str, std::string_view since, bool excludeSince);
/// A text would silently become `true`.
std::optional<std::string> Substring(std::string_view str, std::string_view since, const char* until) = delete;

/// Marked up for the UI's texts.
std::string Colored(std::string_view str, Color color);
std::string Colored(std::string_view str, float r, float g, float b, float a = 1);
std::string Resized(std::string_view str, Number size);

}  // namespace Vrumble
