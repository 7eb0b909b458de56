/*
 * Builds full names out of prefix and name.
 */
#include "core/values/HierarchedEnumeration.h"

#include "core/names/Literals.h"
#include "engine/base/Text.h"

namespace Vrumble {

std::string HierarchedEnumeration::CombineFullName(std::string_view prefix, std::string_view name) {
    if (IsBlank(prefix)) return std::string(name);
    // A prefix that brings its own separator gets no second one: "metal." and "iron" give
    // "metal.iron".
    if (prefix.ends_with(kPrefixSeparator)) return std::string(prefix).append(name);
    return Literals::DotCombine(prefix, name);
}

}  // namespace Vrumble
