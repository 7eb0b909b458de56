#pragma once

#include <string>
#include <unordered_map>

#include "engine/base/Text.h"

namespace Engine {

// For maps whose keys ignore case; they can be searched with any kind of text.
struct HashIgnoringCase {
    using is_transparent = void;
    std::size_t operator()(std::string_view text) const { return HashText(ToLower(text)); }
};
struct EqualIgnoringCase {
    using is_transparent = void;
    bool operator()(std::string_view a, std::string_view b) const { return EqualsIgnoringCase(a, b); }
};

template <class Value>
using IgnoreCaseMap = std::unordered_map<std::string, Value, HashIgnoringCase, EqualIgnoringCase>;

}  // namespace Engine
