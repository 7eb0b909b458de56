#pragma once

#include <compare>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "engine/types/Reflect.h"

namespace Engine {

/// A whole number of any size. Bit operations take negative numbers as endless two's complement.
/// JSON keeps it as a number with all its digits.
class BigInteger {
public:
    BigInteger() = default;
    BigInteger(std::int64_t value);

    /// Decimal digits with an optional minus. Raises ConversionError for anything else.
    static BigInteger Parse(std::string_view text);
    std::string ToString() const;

    /// Lower-case two's complement, as short as its sign allows: 255 is "0ff", -1 is "f".
    std::string ToHex() const;
    /// A first digit of 8 to f makes it negative. Raises ConversionError for anything but hexadecimal digits.
    static BigInteger ParseHex(std::string_view text);

    friend BigInteger operator+(const BigInteger& a, const BigInteger& b);
    friend BigInteger operator-(const BigInteger& a, const BigInteger& b);
    friend BigInteger operator*(const BigInteger& a, const BigInteger& b);
    friend BigInteger operator&(const BigInteger& a, const BigInteger& b);
    friend BigInteger operator|(const BigInteger& a, const BigInteger& b);
    BigInteger operator<<(unsigned bits) const;
    BigInteger operator>>(unsigned bits) const;

    friend std::strong_ordering operator<=>(const BigInteger& a, const BigInteger& b);
    friend bool operator==(const BigInteger& a, const BigInteger& b) { return (a <=> b) == 0; }

private:
    struct Number;
    explicit BigInteger(Number number);
    const Number& Get() const;

    std::shared_ptr<const Number> number;  ///< never changed, so copies share it; null is 0
};

template <>
struct TypeTraits<BigInteger> {
    static const TypeInfo& Get();
};

}  // namespace Engine
