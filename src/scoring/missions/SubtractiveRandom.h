#pragma once

#include <array>
#include <cstdint>

#include "core/Vrumble.h"

namespace Vrumble {

/// A row of numbers by Knuth's subtractive method. What a seed gives may never change: endless missions are made from
/// it alone.
class SubtractiveRandom {
public:
    explicit SubtractiveRandom(std::int32_t seed);

    /// A number from 0 to below 2147483647.
    std::int32_t Next();
    /// A number from 0 to below `count`; 0 for 0.
    std::int32_t Next(std::int32_t count);

private:
    std::array<std::int32_t, 56> state{};  ///< without the first
    int first = 0;
    int second = 21;
};

}  // namespace Vrumble
