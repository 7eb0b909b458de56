#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "core/Vrumble.h"
#include "engine/types/Json.h"

namespace Vrumble {

/// Two texts that make one key, each of which can be missing. Files keep it as "first;second".
struct TwiceString {
    DECLARE_RECORD(TwiceString)

    std::optional<std::string> first;
    std::optional<std::string> second;

    TwiceString() = default;
    TwiceString(std::optional<std::string> first, std::optional<std::string> second)
        : first(std::move(first)), second(std::move(second)) {}
    /// Takes the text apart at its first ";"; without one it is the first part.
    static TwiceString FromText(std::string_view text);

    /// Reads both parts without white space around them. A text without ";" is refused, or taken as the first part.
    static bool TryParse(std::string_view input, TwiceString& value, bool parseSingleValue);

    std::string ToString() const { return GetConcatenated(";"); }
    static std::string Serialize(const TwiceString& value) { return value.ToString(); }
    std::string GetConcatenated(std::string_view separator = "") const;

    bool operator==(const TwiceString&) const = default;
    std::size_t GetHashCode() const { return GetHashCode(first) ^ GetHashCode(second); }
    /// 0 for a missing part.
    static std::size_t GetHashCode(const std::optional<std::string>& part);

private:
    static const Engine::JsonConverter& JsonConverter();
};

}  // namespace Vrumble

template <>
struct std::hash<Vrumble::TwiceString> {
    std::size_t operator()(const Vrumble::TwiceString& value) const { return value.GetHashCode(); }
};
