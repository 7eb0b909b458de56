/*
 * Keeps flags as the bits of one BigInteger, which goes into JSON as hexadecimal text.
 */
#include "core/values/FlagArray_BigInt.h"

#include "core/values/BigIntAsHexJsonConverter.h"
#include "engine/platform/Console.h"

namespace Vrumble {

DEFINE_TYPE(FlagArray_BigInt, CONVERTED("Info", bits, BigIntAsHexJsonConverter::Instance()))

bool FlagArray_BigInt::HasBitAt(int index) const {
    return index >= 0 && (bits >> unsigned(index) & 1) == 1;
}

void FlagArray_BigInt::SetBitAt(int index) {
    if (index >= 0) bits = bits | BigInteger(1) << unsigned(index);
}

bool FlagArray_BigInt::HasEmptyBitsUntil(int index) const {
    if (index < 0) return false;
    // Ones in all places below index: for 3 the mask is 8 - 1 = 7, so bits 5 (binary 101) lack
    // flag 1 and give true. Index 0 makes an empty mask and gives false.
    const BigInteger mask = (BigInteger(1) << unsigned(index)) - 1;
    Console::Log("all got signature = " + mask.ToString());
    return (bits & mask) != mask;
}

}  // namespace Vrumble
