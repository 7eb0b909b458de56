#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/types/BigInteger.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Any number of flags, all unset at first, that can only be set. Files keep them as one hexadecimal number.
class FlagArray_BigInt {
    DECLARE_RECORD(FlagArray_BigInt)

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
