#pragma once

#include <cstdint>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Two small numbers in one: `First` in the low half, `Second` in the high half. Setting one keeps the other.
class SplitedInt32 {
    DECLARE_RECORD(SplitedInt32)

    static constexpr int SHIFT = 16;
    static constexpr std::int32_t FIRST_MASK = 0xffff;
    static constexpr std::int32_t SECOND_MASK = ~FIRST_MASK;

    constexpr SplitedInt32(std::int32_t data = 0) : data(data) {}
    constexpr SplitedInt32(std::int16_t first, std::int16_t second) : data(second << SHIFT | (first & FIRST_MASK)) {}

    constexpr std::int16_t First() const { return std::int16_t(data & FIRST_MASK); }
    constexpr std::int16_t Second() const { return std::int16_t(data >> SHIFT); }
    constexpr void SetFirst(std::int16_t value) { *this = SplitedInt32(value, Second()); }
    constexpr void SetSecond(std::int16_t value) { *this = SplitedInt32(First(), value); }

    constexpr std::int32_t AsInt32() const { return data; }
    constexpr bool operator==(const SplitedInt32&) const = default;

private:
    std::int32_t data;
};

}  // namespace Vrumble
