#pragma once

#include <concepts>
#include <cstdint>
#include <limits>

#include "core/Vrumble.h"
#include "engine/math/Random.h"

namespace Vrumble {

template <class T>
constexpr T Pow2(T value) {
    return value * value;
}

/// The value or its opposite, with equal chances.
template <class T>
T RandomSign(T value) {
    return Random::Shared().Below(2) == 0 ? value : -value;
}

/// The sum, or the nearest number that 64 bits can hold.
constexpr std::int64_t AddWithinLimits(std::int64_t a, std::int64_t b) {
    using Limits = std::numeric_limits<std::int64_t>;
    std::int64_t sum = 0;
    if (!__builtin_add_overflow(a, b, &sum)) return sum;
    return b > 0 ? Limits::max() : Limits::min();
}

/// Whether every bit of the flag is set.
template <std::integral T>
constexpr bool HasFlag(T source, std::type_identity_t<T> flag) {
    return (source & flag) == flag;
}
constexpr std::uint8_t SetFlagTrue(std::uint8_t source, std::uint8_t flag) {
    return source | flag;
}

/// A byte has the bits 0 to 7; the others are never set.
constexpr bool HasBitAt(std::uint8_t source, int pos) {
    return source >> (pos & 31) & 1;
}
constexpr std::uint8_t SetBitAt(std::uint8_t source, int pos, bool value) {
    const std::uint32_t bit = 1u << (pos & 31);
    return std::uint8_t(value ? source | bit : source & ~bit);
}

}  // namespace Vrumble
