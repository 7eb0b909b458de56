#include "core/values/FlagArray_BigInt.h"

#include "engine/platform/Console.h"

namespace Vrumble {

bool FlagArray_BigInt::HasBitAt(unsigned index) const {
    return (bits >> index & 1) == 1;
}

void FlagArray_BigInt::SetBitAt(unsigned index) {
    bits = bits | BigInteger(1) << index;
}

bool FlagArray_BigInt::HasEmptyBitsUntil(unsigned index) const {
    const BigInteger mask = (BigInteger(1) << index) - 1;
    Console::Log("all got signature = " + mask.ToString());
    return (bits & mask) != mask;
}

}  // namespace Vrumble
