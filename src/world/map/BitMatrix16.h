#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "world/map/Cell.h"

namespace Vrumble {

/// 16 × 16 flags that repeat over the whole plane.
class BitMatrix16 {
public:
    static constexpr std::uint8_t SIZE = 16;

    bool operator[](Cell cell) const {
        cell = cell.Clamp16();
        return matrix[std::size_t(cell.row)] >> cell.col & 1;
    }
    void Set(Cell cell, bool value);

    /// A line of binary digits for each row, row 0 first, without leading zeros.
    std::string ToString() const;
    /// The rows as numbers.
    std::string GetRawView() const;

private:
    std::array<std::int16_t, SIZE> matrix{};  ///< by row; bit 0 is column 0
};

}  // namespace Vrumble
