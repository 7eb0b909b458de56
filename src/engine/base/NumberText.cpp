/*
 * Writes numbers as text and reads them back, by the marks of a NumberCulture and not by the
 * machine's locale. Writing picks the shortest form, a letter pattern or a layout that ReadLayout
 * takes from the pattern; the digits come from std::to_chars. Reading real numbers first rewrites
 * the text into the plain form that std::from_chars takes, so that only Normalise has to know
 * about cultures.
 */
#include "engine/base/NumberText.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/base/Error.h"
#include "engine/base/Text.h"

namespace Engine {
namespace {

/// What a pattern asks for.
struct NumberLayout {
    // The default lets N patterns write "0.50" and not ".50".
    std::size_t leastWhole = 1;  ///< digits before the decimal mark
    std::size_t leastDecimals = 0;
    std::size_t mostDecimals = 0;
    bool isGrouped = false;
    // Views into the pattern, which must outlive the layout.
    std::string_view before, after;  ///< what surrounds the number
};

[[noreturn]] void RefusePattern(std::string_view pattern) {
    throw ArgumentError("no number can be written as \"" + std::string(pattern) + "\"");
}

// The layout runs from the first mark to the last. "0.##" gives at least 1 whole digit, at least 0
// decimals and at most 2; "0,0" gives 2 whole digits and grouping.
NumberLayout ReadLayout(std::string_view pattern) {
    constexpr std::string_view Marks = "0#,.";
    const std::size_t first = pattern.find_first_of(Marks), last = pattern.find_last_of(Marks);
    if (first == std::string_view::npos) RefusePattern(pattern);

    NumberLayout layout{.before = pattern.substr(0, first), .after = pattern.substr(last + 1)};
    const std::string_view digits = pattern.substr(first, last + 1 - first);
    // Other characters may stand around the marks, but not between them.
    if (digits.find_first_not_of(Marks) != std::string_view::npos) RefusePattern(pattern);
    const std::size_t point = std::min(digits.find('.'), digits.size());
    const std::string_view whole = digits.substr(0, point);
    const std::string_view decimals = point < digits.size() ? digits.substr(point + 1) : "";
    // Grouping and a second decimal mark make no sense after the first one.
    if (decimals.find_first_of(".,") != std::string_view::npos) RefusePattern(pattern);
    layout.leastWhole = std::ranges::count(whole, '0');
    layout.isGrouped = whole.find(',') != std::string_view::npos;
    layout.leastDecimals = std::ranges::count(decimals, '0');
    layout.mostDecimals = decimals.size();
    return layout;
}

template <class... Format>
std::string Write(Format... format) {
    // The largest double has 309 digits before the decimal mark.
    char buffer[512];
    return std::string(buffer, std::to_chars(buffer, buffer + sizeof buffer, format...).ptr);
}

std::string WriteNonFinite(double value) {
    return std::isnan(value) ? "NaN" : value < 0 ? "-Infinity" : "Infinity";
}

template <class Real>
std::string WriteShortest(Real value, const NumberCulture& culture) {
    if (!std::isfinite(value)) return WriteNonFinite(value);
    if (value == 0) return "0";
    const Real size = std::abs(value);
    // Outside this range the fixed form would be mostly zeros, so 1e15 is written as "1e+15" but
    // 0.00001 in full.
    const bool isHandy = size >= Real(1e-5) && size < Real(1e15);
    return Replace(Write(value, isHandy ? std::chars_format::fixed : std::chars_format::scientific), ".",
                   culture.decimalMark);
}

std::string WriteHexadecimal(const Number& number, std::size_t least, bool isCapital) {
    // Rebuilds the two's complement of a negative number and cuts it to the width of its type: -1
    // as a 16-bit integer has magnitude 1, becomes 64 set bits and then "ffff". Eight bytes need
    // no mask, and shifting by 64 would be undefined.
    std::uint64_t bits = number.isNegative ? 0 - number.magnitude : number.magnitude;
    if (number.bytes < 8) bits &= (std::uint64_t(1) << number.bytes * 8) - 1;
    std::string text = Write(bits, 16);
    if (text.size() < least) text.insert(0, least - text.size(), '0');
    return isCapital ? ToUpper(text) : text;
}

std::string Write(const Number& number, const NumberLayout& layout, const NumberCulture& culture) {
    // Integers leave `real` at 0 and so pass this test.
    if (!std::isfinite(number.real)) return WriteNonFinite(number.real);

    std::string whole, decimals;
    if (number.kind == Number::Kind::Integer) {
        whole = Write(number.magnitude);
        // Gives integers the same zeros that a real number would have; the trimming below treats
        // both alike.
        decimals.assign(layout.mostDecimals, '0');
    } else {
        // std::to_chars does the rounding, so the digits need only be cut apart: 1234.5 with two
        // decimals is "1234.50", which splits into "1234" and "50". The extra 1 taken off is the
        // point.
        whole = Write(std::abs(number.real), std::chars_format::fixed, int(layout.mostDecimals));
        if (layout.mostDecimals > 0) {
            decimals = whole.substr(whole.size() - layout.mostDecimals);
            whole.resize(whole.size() - layout.mostDecimals - 1);
        }
    }
    const auto isZero = [](const std::string& digits) { return digits.find_first_not_of('0') == std::string::npos; };
    // What is rounded to 0 has lost its sign too.
    const bool isNegative = number.isNegative && !(isZero(whole) && isZero(decimals));

    while (decimals.size() > layout.leastDecimals && decimals.back() == '0') decimals.pop_back();
    // A lone zero counts as no digit, so "#.##" writes 0.5 as ".5"; the padding below puts it back
    // where the layout wants one.
    if (whole == "0") whole.clear();
    if (whole.size() < layout.leastWhole) whole.insert(0, layout.leastWhole - whole.size(), '0');
    // Goes from right to left with the size from before any insertion, so earlier marks don't
    // shift later positions: 1234567 becomes "1234,567", then "1,234,567".
    if (layout.isGrouped)
        for (std::size_t digits = 3, size = whole.size(); digits < size; digits += 3)
            whole.insert(size - digits, culture.groupMark);

    // The sign goes before the surrounding text: -5 by "$0" is "-$5".
    std::string text = isNegative ? "-" : "";
    text.append(layout.before).append(whole);
    if (!decimals.empty()) text.append(culture.decimalMark).append(decimals);
    return text.append(layout.after);
}

/// Takes the mark off the start of the text, if it stands there.
bool Take(std::string_view& text, std::string_view mark) {
    if (!text.starts_with(mark)) return false;
    text.remove_prefix(mark.size());
    return true;
}

bool TakeAny(std::string_view& text, std::initializer_list<std::string_view> marks) {
    return std::ranges::any_of(marks, [&](std::string_view mark) { return Take(text, mark); });
}

/// The number in the form that every compiler reads ("-1234.5e6"), or "" when it isn't one.
std::string Normalise(std::string_view text, const NumberCulture& culture) {
    text = Trim(text);
    std::string digits;
    bool isNegative = false, hasSign = false, hasDigit = false, hasPoint = false;

    // Parentheses stand for the minus, so no sign is accepted along with them. With TableNumbers
    // "(1 234,5)" becomes "-1234.5".
    const bool isInParentheses = culture.isTolerant && text.size() > 2 && text.front() == '(' && text.back() == ')';
    if (isInParentheses) text = text.substr(1, text.size() - 2);
    // Takes signs, currency and spaces in any order until nothing more fits, but one sign at most
    // for the whole text, before or after the number.
    const auto takeAround = [&] {
        for (bool found = true; found && !text.empty();) {
            found = false;
            if (!hasSign && !isInParentheses) {
                const bool isMinus = TakeAny(text, {"-", "\u2212"});
                found = hasSign = isMinus || Take(text, "+");
                isNegative = isNegative || isMinus;
            }
            // TakeAny stands first so that it runs even when a sign was just found.
            if (culture.isTolerant) found = TakeAny(text, {"\u20BD", "р.", "$", "€", " ", "\u00A0"}) || found;
        }
    };

    takeAround();
    while (!text.empty()) {
        if (text.front() >= '0' && text.front() <= '9') {
            digits += text.front();
            text.remove_prefix(1);
            hasDigit = true;
        } else if (!hasPoint && Take(text, culture.decimalMark)) {
            digits += '.';
            hasPoint = true;
        } else if (!(culture.isTolerant && hasDigit && !hasPoint &&
                     TakeAny(text, {culture.groupMark, "\u202F", " "}))) {
            break;
        }
    }
    // Turns away "", "-" and a lone decimal mark. Words such as "inf" fail here too, so
    // std::from_chars never sees them.
    if (!hasDigit) return "";
    if (TakeAny(text, {"e", "E"})) {
        digits += 'e';
        if (Take(text, "-"))
            digits += '-';
        else
            Take(text, "+");
        const std::size_t length = std::min(text.find_first_not_of("0123456789"), text.size());
        // An exponent mark needs digits behind it.
        if (length == 0) return "";
        digits += text.substr(0, length);
        text.remove_prefix(length);
    }
    if (culture.isTolerant) takeAround();
    if (!text.empty()) return "";
    return isNegative || isInParentheses ? "-" + digits : digits;
}

template <class Real>
std::optional<Real> ParseReal(std::string_view text, const NumberCulture& culture) {
    const std::string number = Normalise(text, culture);
    if (number.empty()) return std::nullopt;
    // std::from_chars leaves this alone when the result is out of range, so "1e-400" gives 0 while
    // "1e400" gives nothing.
    Real value = 0;
    const auto result = std::from_chars(number.data(), number.data() + number.size(), value);
    // Too small for the type is 0; too large isn't a value.
    if (result.ec == std::errc::result_out_of_range && number.find("e-") == std::string::npos) return std::nullopt;
    return value;
}

}  // namespace

std::string ToText(Number number, std::string_view pattern, const NumberCulture& culture) {
    const bool isInteger = number.kind == Number::Kind::Integer;
    if (pattern.empty()) {
        // The magnitude is unsigned, so even the smallest 64-bit integer is written correctly.
        if (isInteger) return (number.isNegative ? "-" : "") + Write(number.magnitude);
        // Back to float first: as a double, 0.1f would show the digits of its rounding error.
        return number.kind == Number::Kind::Single ? WriteShortest(float(number.real), culture)
                                                   : WriteShortest(number.real, culture);
    }

    const char letter = pattern.front();
    // Any other first character makes it a layout pattern.
    if (letter != 'N' && letter != 'D' && letter != 'X' && letter != 'x')
        return Write(number, ReadLayout(pattern), culture);

    const std::optional<std::uint8_t> digits = ParseInteger<std::uint8_t>(pattern.substr(1));
    // The digits are required, so "N" alone is refused, and D and X take integers only.
    if (!digits || *digits > 99 || (letter != 'N' && !isInteger)) RefusePattern(pattern);
    if (letter == 'N')
        return Write(number, {.leastDecimals = *digits, .mostDecimals = *digits, .isGrouped = true}, culture);
    // D3 writes -7 as "-007", since the sign isn't counted.
    if (letter == 'D') return Write(number, {.leastWhole = *digits}, culture);
    return WriteHexadecimal(number, *digits, letter == 'X');
}

std::optional<float> ParseFloat(std::string_view text, const NumberCulture& culture) {
    return ParseReal<float>(text, culture);
}

std::optional<double> ParseDouble(std::string_view text, const NumberCulture& culture) {
    return ParseReal<double>(text, culture);
}

std::optional<std::int64_t> ParseInteger(std::string_view text) {
    text = Trim(text);
    // std::from_chars takes a minus but no plus. "+-5" keeps its plus and so fails, where dropping
    // it would give -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    std::int64_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole text has to be used up: "12a" is refused, as is a value beyond 64 bits.
    return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

}  // namespace Engine
