/*
 * Changes single flags in the 16-bit rows and shows the rows as text.
 */
#include "world/map/BitMatrix16.h"

#include <bitset>

namespace Vrumble {

void BitMatrix16::Set(Cell cell, bool value) {
    // Cell (17, -1) becomes column 1 of row 15.
    cell = cell.Clamp16();
    std::int16_t& row = matrix[std::size_t(cell.row)];
    const int bit = 1 << cell.col;
    // Column 15 is the sign bit: alone in its row it is stored as -32768.
    row = std::int16_t(value ? row | bit : row & ~bit);
}

std::string BitMatrix16::ToString() const {
    std::string text;
    for (std::int16_t row : matrix) {
        const std::string digits = std::bitset<SIZE>(std::uint16_t(row)).to_string();
        // A row without flags has no '1' to find and keeps its last digit, "0".
        text += digits.substr(std::min(digits.find('1'), digits.size() - 1)) + '\n';
    }
    return text;
}

std::string BitMatrix16::GetRawView() const {
    std::string text;
    for (std::int16_t row : matrix) text += (text.empty() ? "" : ", ") + std::to_string(row);
    return text;
}

}  // namespace Vrumble
