#pragma once

#include <string>

#include "core/values/BigIntAsHexJsonConverter.h"

namespace Vrumble {

/// Any number of flags, all unset at first, that can only be set. Files keep them as one hexadecimal number.
class FlagArray_BigInt {
    REFLECT_RECORD(FlagArray_BigInt, CONVERTED("Info", bits, BigIntAsHexJsonConverter::Instance()))

    const BigInteger& Info() const { return bits; }

    /// A negative index has no bit: it is never set, and nothing lies below it.
    bool HasBitAt(int index) const;
    void SetBitAt(int index);
    /// Whether one of the first `index` flags is unset.
    bool HasEmptyBitsUntil(int index) const;

    /// Writes the flags as a decimal number.
    std::string ToString() const { return bits.ToString(); }

private:
    BigInteger bits;
};

}  // namespace Vrumble
