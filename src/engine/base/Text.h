#pragma once

#include <compare>
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Work on UTF-8 texts that gives the same result on every device, whatever language it is set to.
// Letters are those of Latin and Cyrillic; all others have no case.

std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);

bool EqualsIgnoringCase(std::string_view a, std::string_view b);
bool ContainsIgnoringCase(std::string_view text, std::string_view part);

/// The one order in which people read names: by letter, whatever its case, ё after е. Names that differ in case alone
/// have the small letter first. Only equal texts are equivalent.
std::strong_ordering CompareNames(std::string_view a, std::string_view b);

/// How long a text is where limits count UTF-16 units: most characters are 1, an emoji is 2.
std::size_t Utf16Length(std::string_view text);

/// A hash that is equal with every compiler and in every run.
std::uint64_t HashText(std::string_view text);

/// Empty, or nothing but white space.
bool IsBlank(std::string_view text);
/// The text without white space at both ends.
std::string_view Trim(std::string_view text);
/// Without any of the given (one-byte) characters at both ends, or at the end alone.
std::string_view Trim(std::string_view text, std::string_view characters);
std::string_view TrimEnd(std::string_view text, std::string_view characters);

enum class EmptyParts { Keep, Drop };
/// Splits at every single one of the given (one-byte) characters.
std::vector<std::string> Split(std::string_view text, std::string_view dividers, EmptyParts empty = EmptyParts::Keep);

/// Every occurrence of `part`, which isn't empty, replaced.
std::string Replace(std::string_view text, std::string_view part, std::string_view replacement);

/// The elements of a range of texts, with the divider between them.
template <class Range>
std::string Join(const Range& texts, std::string_view divider) {
    std::string result;
    bool isFirst = true;
    for (const auto& text : texts) {
        if (!isFirst) result += divider;
        isFirst = false;
        result += text;
    }
    return result;
}

}  // namespace Engine
