#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace Engine {

/// How numbers are written and read. There are only these two, and neither follows the machine's language.
struct NumberCulture {
    std::string_view decimalMark;
    std::string_view groupMark;
    /// Reading also takes groups, a currency sign, and parentheses for a negative number.
    bool isTolerant;
};
/// 1,234.5
inline constexpr NumberCulture InvariantNumbers{".", ",", false};
/// 1 234,5 with a no-break space: the designers' tables.
inline constexpr NumberCulture TableNumbers{",", "\u00A0", true};

/// A number of any type, as writing it needs it.
struct Number {
    enum class Kind : std::uint8_t { Integer, Single, Double };

    Kind kind;
    std::uint8_t bytes = 0;  ///< size of an integer's type
    bool isNegative = false;
    std::uint64_t magnitude = 0;  ///< of an integer
    double real = 0;

    template <std::integral T>
    requires(!std::same_as<T, bool>) constexpr Number(T value)
        : kind(Kind::Integer),
          bytes(sizeof(T)),
          isNegative(value < 0),
          magnitude(value < 0 ? 0 - static_cast<std::uint64_t>(value) : static_cast<std::uint64_t>(value)) {}
    constexpr Number(float value) : kind(Kind::Single), isNegative(value < 0), real(value) {}
    constexpr Number(double value) : kind(Kind::Double), isNegative(value < 0), real(value) {}
};

/// The shortest text that reads back as the same number ("0.1", not "0.100000001"), or by a pattern:
/// - N0, N2   grouped, with that many decimals       - D3   an integer with at least so many digits
/// - X2       hexadecimal, likewise                  - 0,0  grouped, at least two digits
/// - 00, 0.0, 0.##   a digit for each 0, and for each # where there is one; other characters stand for themselves
/// What is cut off is rounded half to even. An unknown pattern is an ArgumentError.
std::string ToText(Number number, std::string_view pattern = {}, const NumberCulture& culture = InvariantNumbers);

/// White space around the number is fine, as are a sign and an exponent. Nothing for a text that isn't a number or is
/// beyond the type's range.
std::optional<float> ParseFloat(std::string_view text, const NumberCulture& culture = InvariantNumbers);
std::optional<double> ParseDouble(std::string_view text, const NumberCulture& culture = InvariantNumbers);
std::optional<std::int64_t> ParseInteger(std::string_view text);

/// Parses an integer that has to fit into `T`.
template <std::integral T>
std::optional<T> ParseInteger(std::string_view text) {
    const std::optional<std::int64_t> value = ParseInteger(text);
    return value && std::in_range<T>(*value) ? std::optional<T>(static_cast<T>(*value)) : std::nullopt;
}

}  // namespace Engine
