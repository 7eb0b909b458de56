/*
 * Matches a typed name against a kind at three levels of tolerance, where each looser level tries
 * the stricter one first.
 */
#include "core/values/EnumerationEx.h"

#include "engine/base/Text.h"

namespace Vrumble::EnumerationEx {

bool StrictNameMatch(const HierarchedEnumeration& value, std::string_view name) {
    return value.Name() == name || value.FullName() == name;
}

bool NameMatch_IncludeLowercase(const HierarchedEnumeration& value, std::string_view name) {
    return StrictNameMatch(value, name) || ToLower(value.Name()) == name || value.FullName() == ToLower(name);
}

bool NameMatch_Slowest(const HierarchedEnumeration& value, std::string_view name) {
    if (NameMatch_IncludeLowercase(value, name)) return true;
    const auto simplify = [](std::string_view text) { return Replace(ToLower(text), "_", ""); };
    // Only the kind's side is simplified, the typed name is compared as it stands: a kind named
    // "Iron_Ore" is found by "ironore", but not by "IronOre".
    const std::string simpleName = simplify(value.Name());
    return simpleName == name || HierarchedEnumeration::CombineFullName(simplify(value.Prefix()), simpleName) == name;
}

}  // namespace Vrumble::EnumerationEx
