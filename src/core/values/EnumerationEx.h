#pragma once

#include <algorithm>
#include <ranges>
#include <string_view>

#include "core/values/HierarchedEnumeration.h"

/// Finds kinds by what a person types.
namespace Vrumble::EnumerationEx {

/// The name or the full name.
bool StrictNameMatch(const HierarchedEnumeration& value, std::string_view name);
/// Matches also the name in lower case, or the full name in any case.
bool NameMatch_IncludeLowercase(const HierarchedEnumeration& value, std::string_view name);
/// Matches also name or full name in lower case without any "_".
bool NameMatch_Slowest(const HierarchedEnumeration& value, std::string_view name);

/// The first value that matches, from a list of pointers; null when none does.
template <std::ranges::forward_range Values>
std::ranges::range_value_t<Values> FirstMatchOrNull(const Values& source, std::string_view name) {
    const auto found =
        std::ranges::find_if(source, [&](const auto* value) { return NameMatch_IncludeLowercase(*value, name); });
    return found == std::ranges::end(source) ? nullptr : *found;
}
template <std::ranges::forward_range Values>
std::ranges::range_value_t<Values> FirstMatchOrNull_Slowest(const Values& source, std::string_view name) {
    const auto found = std::ranges::find_if(source, [&](const auto* value) { return NameMatch_Slowest(*value, name); });
    return found == std::ranges::end(source) ? nullptr : *found;
}

}  // namespace Vrumble::EnumerationEx
