/*
 * Wraps Boost's cpp_int, which the header only knows as an incomplete type. Each operation
 * computes a new Number and puts it behind a shared pointer to const, so copies are cheap and no
 * value changes under another holder. Text is checked before Boost reads it, in decimal as well as
 * in hexadecimal.
 */
#include "engine/types/BigInteger.h"

#include <boost/multiprecision/cpp_int.hpp>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"

namespace Engine {

struct BigInteger::Number {
    boost::multiprecision::cpp_int value;
};

namespace {

/// Reading takes the square of the length; a longer text would be a way to stop the game.
constexpr std::size_t MostDigits = 50'000;

// `digits` comes without the sign, so a lone minus is empty here and is refused. The message
// quotes at most 40 characters of the text.
void Check(std::string_view digits, std::string_view allowed, std::string_view text) {
    if (digits.empty() || digits.size() > MostDigits || digits.find_first_not_of(allowed) != std::string_view::npos)
        throw ConversionError("'" + std::string(text.substr(0, 40)) + "' isn't a whole number");
}

}  // namespace

BigInteger::BigInteger(std::int64_t value) : BigInteger(Number{value}) {}

BigInteger::BigInteger(Number number) : number(std::make_shared<const Number>(std::move(number))) {}

const BigInteger::Number& BigInteger::Get() const {
    static FirstUse<const Number> zero;
    return number ? *number : *zero;
}

BigInteger BigInteger::Parse(std::string_view text) {
    // Used as a number below: 1 skips the minus, 0 skips nothing.
    const bool negative = text.starts_with('-');
    std::string_view digits = text.substr(negative);
    Check(digits, "0123456789", text);
    // A leading zero would mean octal.
    digits.remove_prefix(std::min(digits.find_first_not_of('0'), digits.size() - 1));
    // By now "007" has become "7". In "000" no other digit is found, and the limit of size - 1 has
    // kept one zero.
    Number result{boost::multiprecision::cpp_int(std::string(digits))};
    if (negative) result.value = -result.value;
    return BigInteger(std::move(result));
}

std::string BigInteger::ToString() const {
    return Get().value.str();
}

std::string BigInteger::ToHex() const {
    const auto& value = Get().value;
    // With as many digits as the sign needs, adding 16^digits turns a negative number into its complement.
    const boost::multiprecision::cpp_int size = value < 0 ? -value - 1 : value;
    // `msb` takes only positive numbers, hence the test for 0. 255 needs 8 bits and so 3 digits,
    // the first for the sign; -128 has size 127, 7 bits and 2 digits, and 256 - 128 gives "80".
    const std::size_t bits = size == 0 ? 0 : msb(size) + 1;
    const std::size_t digits = size == 0 && value == 0 ? 1 : bits / 4 + 1;
    boost::multiprecision::cpp_int complement = value;
    if (value < 0) complement += boost::multiprecision::cpp_int(1) << (4 * digits);
    std::string text = complement.str(0, std::ios_base::hex);
    for (char& c : text)
        if (c >= 'A' && c <= 'F') c += 'a' - 'A';
    // Only numbers from 0 up can need zeros in front, as "ff" does to become "0ff"; a complement
    // fills all its digits.
    return std::string(digits - text.size(), '0') + text;
}

BigInteger BigInteger::ParseHex(std::string_view text) {
    Check(text, "0123456789abcdefABCDEF", text);
    Number result{boost::multiprecision::cpp_int("0x" + std::string(text))};
    // Letters come after the digits in ASCII, so this takes in 8, 9 and a to f in either case.
    // "ff" is 255 - 256 = -1, while "0ff" stays 255.
    if (text[0] >= '8') result.value -= boost::multiprecision::cpp_int(1) << (4 * text.size());
    return BigInteger(std::move(result));
}

BigInteger operator+(const BigInteger& a, const BigInteger& b) {
    return BigInteger(BigInteger::Number{a.Get().value + b.Get().value});
}
BigInteger operator-(const BigInteger& a, const BigInteger& b) {
    return BigInteger(BigInteger::Number{a.Get().value - b.Get().value});
}
BigInteger operator*(const BigInteger& a, const BigInteger& b) {
    return BigInteger(BigInteger::Number{a.Get().value * b.Get().value});
}
BigInteger operator&(const BigInteger& a, const BigInteger& b) {
    return BigInteger(BigInteger::Number{a.Get().value & b.Get().value});
}
BigInteger operator|(const BigInteger& a, const BigInteger& b) {
    return BigInteger(BigInteger::Number{a.Get().value | b.Get().value});
}
BigInteger BigInteger::operator<<(unsigned bits) const {
    return BigInteger(Number{Get().value << bits});
}
BigInteger BigInteger::operator>>(unsigned bits) const {
    return BigInteger(Number{Get().value >> bits});
}

std::strong_ordering operator<=>(const BigInteger& a, const BigInteger& b) {
    // `compare` gives a number below, at or above 0, which the second comparison turns into an
    // ordering.
    return a.Get().value.compare(b.Get().value) <=> 0;
}

const TypeInfo& TypeTraits<BigInteger>::Get() {
    // Static, because the type info keeps its address.
    static const TextForm form{
        .write = [](const void* value) { return static_cast<const BigInteger*>(value)->ToString(); },
        .read = [](void* value, std::string_view text) { *static_cast<BigInteger*>(value) = BigInteger::Parse(text); },
    };
    static const TypeInfo type =
        Detail::MakeType<BigInteger>("integer", TypeKind::BigInteger, [](TypeInfo& info) { info.textForm = &form; });
    return type;
}

}  // namespace Engine
