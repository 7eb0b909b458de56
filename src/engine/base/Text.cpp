/*
 * Works on UTF-8 text: letter case, order of names, trimming, splitting and replacing. Case comes
 * from fixed rules for Latin and Cyrillic letters, one character to one character, and not from
 * the locale. Conversion, comparison and Rank share Lower, so they agree on which letters are the
 * same.
 */
#include "engine/base/Text.h"

#include <algorithm>

#include "engine/base/Utf8.h"

namespace Engine {
namespace {

constexpr bool In(char32_t c, char32_t first, char32_t last) {
    return c >= first && c <= last;
}

/// Where capitals and small letters alternate: whether the capitals have even numbers, odd ones, or none are here.
enum class Pairs { None, EvenCapitals, OddCapitals };

// 0x130 and 0x131 lie inside the first Latin range but are no such pair, so they must be ruled out
// before it.
constexpr Pairs PairsAt(char32_t c) {
    if (In(c, 0x130, 0x131) || c == 0x138 || c == 0x149 || c == 0x4C0 || c == 0x4CF) return Pairs::None;
    if (In(c, 0x100, 0x137) || In(c, 0x14A, 0x177)) return Pairs::EvenCapitals;  // Latin
    if (In(c, 0x139, 0x148) || In(c, 0x179, 0x17E)) return Pairs::OddCapitals;
    if (In(c, 0x460, 0x481) || In(c, 0x48A, 0x4BF) || In(c, 0x4D0, 0x52F)) return Pairs::EvenCapitals;  // Cyrillic
    if (In(c, 0x4C1, 0x4CE)) return Pairs::OddCapitals;
    return Pairs::None;
}

constexpr char32_t Lower(char32_t c) {
    if (c < 0x80) return In(c, 'A', 'Z') ? c + 0x20 : c;
    // 0xD7 is the multiplication sign, in the midst of the letters; 0xF7 in Upper is the division
    // sign.
    if (In(c, 0xC0, 0xDE) && c != 0xD7) return c + 0x20;
    if (In(c, 0x410, 0x42F)) return c + 0x20;
    if (In(c, 0x400, 0x40F)) return c + 0x50;
    if (c == 0x178) return 0xFF;
    if (c == 0x4C0) return 0x4CF;
    const Pairs pairs = PairsAt(c);
    // The parity has to match the kind of range: 0x100 is even among even capitals and becomes
    // 0x101, 0x139 is odd among odd ones and becomes 0x13A.
    const bool isCapital = pairs != Pairs::None && (c % 2 == 0) == (pairs == Pairs::EvenCapitals);
    return isCapital ? c + 1 : c;
}

constexpr char32_t Upper(char32_t c) {
    if (c < 0x80) return In(c, 'a', 'z') ? c - 0x20 : c;
    if (In(c, 0xE0, 0xFE) && c != 0xF7) return c - 0x20;
    if (In(c, 0x430, 0x44F)) return c - 0x20;
    if (In(c, 0x450, 0x45F)) return c - 0x50;
    if (c == 0xFF) return 0x178;
    if (c == 0x4CF) return 0x4C0;
    const Pairs pairs = PairsAt(c);
    const bool isSmall = pairs != Pairs::None && (c % 2 == 1) == (pairs == Pairs::EvenCapitals);
    return isSmall ? c - 1 : c;
}

template <class Convert>
std::string ConvertEach(std::string_view text, Convert convert) {
    std::string result;
    result.reserve(text.size());
    while (!text.empty()) {
        const std::string_view rest = text;
        const char32_t character = TakeCharacter(text);
        const char32_t converted = convert(character);
        // What has no case is copied as it is, broken bytes too.
        if (converted == character)
            result += rest.substr(0, rest.size() - text.size());
        else
            AppendCharacter(result, converted);
    }
    return result;
}

/// Where a letter stands in the order of names. Doubled, so that ё fits in between е and ж.
constexpr char32_t Rank(char32_t c) {
    // е is 0x435 and ж 0x436, so their ranks are 0x86A and 0x86C, and ё gets 0x86B.
    const char32_t small = Lower(c);
    return small == U'ё' ? U'е' * 2 + 1 : small * 2;
}

// Includes the no-break spaces 0xA0 and 0x202F, so Trim removes them as well.
constexpr bool IsWhiteSpace(char32_t c) {
    return In(c, 0x09, 0x0D) || c == ' ' || c == 0x85 || c == 0xA0 || c == 0x1680 || In(c, 0x2000, 0x200A) ||
           In(c, 0x2028, 0x2029) || c == 0x202F || c == 0x205F || c == 0x3000;
}

}  // namespace

std::string ToLower(std::string_view text) {
    return ConvertEach(text, Lower);
}

std::string ToUpper(std::string_view text) {
    return ConvertEach(text, Upper);
}

// Has to fold letters just as ToLower does: IgnoreCaseMap hashes the lowered key, and equal keys
// must have equal hashes.
bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    while (!a.empty() && !b.empty())
        if (Lower(TakeCharacter(a)) != Lower(TakeCharacter(b))) return false;
    return a.empty() && b.empty();
}

// An empty part is found in every text.
bool ContainsIgnoringCase(std::string_view text, std::string_view part) {
    return ToLower(text).find(ToLower(part)) != std::string::npos;
}

std::strong_ordering CompareNames(std::string_view a, std::string_view b) {
    std::string_view restOfA = a, restOfB = b;
    while (!restOfA.empty() && !restOfB.empty())
        if (const auto order = Rank(TakeCharacter(restOfA)) <=> Rank(TakeCharacter(restOfB)); order != 0) return order;
    // When one name starts the other, the shorter comes first. Past this line the names differ in
    // case at most, and only identical texts compare equal.
    if (restOfA.empty() != restOfB.empty()) return restOfB.empty() <=> restOfA.empty();
    // Small letters have the higher numbers, and come first.
    return b <=> a;
}

// Characters from 0x10000 up take a surrogate pair, two units.
std::size_t Utf16Length(std::string_view text) {
    std::size_t length = 0;
    while (!text.empty()) length += TakeCharacter(text) < 0x10000 ? 1 : 2;
    return length;
}

std::uint64_t HashText(std::string_view text) {
    // FNV-1a
    std::uint64_t hash = 0xCBF29CE484222325;
    // The cast keeps the hash the same whether char is signed or not.
    for (const char c : text) hash = (hash ^ static_cast<unsigned char>(c)) * 0x100000001B3;
    return hash;
}

bool IsBlank(std::string_view text) {
    return Trim(text).empty();
}

// Returns a view into the given text, which has to outlive it.
std::string_view Trim(std::string_view text) {
    std::string_view rest = text;
    while (!rest.empty() && IsWhiteSpace(TakeCharacter(rest))) text = rest;

    // `end` is where the last character that counts ends.
    std::size_t end = 0;
    // Reads forwards, as characters differ in length, and notes the end after each one that isn't
    // white space: for "a b " it goes to 1, then 3. A blank text leaves it at 0.
    for (rest = text; !rest.empty();)
        if (!IsWhiteSpace(TakeCharacter(rest))) end = text.size() - rest.size();
    return text.substr(0, end);
}

std::string_view Trim(std::string_view text, std::string_view characters) {
    // When every character is to go, the search gives npos, which `min` turns into the whole
    // length.
    text.remove_prefix(std::min(text.find_first_not_of(characters), text.size()));
    return TrimEnd(text, characters);
}

std::string_view TrimEnd(std::string_view text, std::string_view characters) {
    // npos + 1 wraps to 0, so a text of nothing but these characters becomes empty.
    return text.substr(0, text.find_last_not_of(characters) + 1);
}

std::vector<std::string> Split(std::string_view text, std::string_view dividers, EmptyParts empty) {
    std::vector<std::string> parts;
    // `<=` lets a divider at the very end yield a last empty part: with Keep, "a," gives "a" and
    // "", and "" gives one empty part.
    for (std::size_t start = 0; start <= text.size();) {
        const std::size_t end = std::min(text.find_first_of(dividers, start), text.size());
        if (end > start || empty == EmptyParts::Keep) parts.emplace_back(text.substr(start, end - start));
        start = end + 1;
    }
    return parts;
}

// Goes from left to right and doesn't search what it put in. `part` must not be empty, since the
// search moves on by its length.
std::string Replace(std::string_view text, std::string_view part, std::string_view replacement) {
    std::string result;
    std::size_t start = 0;
    for (std::size_t found; (found = text.find(part, start)) != std::string_view::npos; start = found + part.size())
        result.append(text.substr(start, found - start)).append(replacement);
    return result.append(text.substr(start));
}

}  // namespace Engine
