#pragma once

#include <array>
#include <cstdint>
#include <cstdlib>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// One square of the endless grid that a district is laid on; also a step or a direction on it.
///
/// Directions are numbered clockwise: 0 north, 1 east, 2 south, 3 west. Such a number is called a corner. Any integer
/// will do, as they go round; a sector's turn is counted the same way.
struct Cell {
    DECLARE_RECORD(Cell)

    static constexpr int DIR_COUNT = 4;
    static const Cell DirNorth, DirEast, DirSouth, DirWest;
    static const std::array<Cell, DIR_COUNT> AllDirections;  ///< by corner

    std::int32_t col = 0;  ///< grows to the east, along x
    std::int32_t row = 0;  ///< grows to the north, along z

    constexpr Cell() = default;
    constexpr Cell(int col, int row) : col(col), row(row) {}
    constexpr Cell(std::pair<int, int> colAndRow) : Cell(colAndRow.first, colAndRow.second) {}
    constexpr operator std::pair<int, int>() const { return {col, row}; }

    constexpr bool operator==(const Cell&) const = default;
    constexpr Cell operator+(Cell other) const { return {col + other.col, row + other.row}; }
    constexpr Cell operator-(Cell other) const { return {col - other.col, row - other.row}; }
    constexpr Cell operator*(Cell other) const { return {col * other.col, row * other.row}; }
    constexpr Cell operator*(int factor) const { return {col * factor, row * factor}; }
    /// Rounds towards 0; dividing by 0 gives 0.
    constexpr Cell operator/(Cell other) const {
        return {other.col ? col / other.col : 0, other.row ? row / other.row : 0};
    }
    constexpr Cell operator/(int divisor) const { return *this / Cell(divisor, divisor); }

    constexpr int SqrDistance(Cell other) const {
        const Cell way = *this - other;
        return way.col * way.col + way.row * way.row;
    }
    /// The larger coordinate, with its sign.
    constexpr int LongestDimension() const { return col > row ? col : row; }
    bool IsDiagonal() const { return std::abs(col) == std::abs(row); }
    int AbsSum() const { return std::abs(col) + std::abs(row); }
    /// Whether the cell lies in the square that reaches `range` cells to each side of the other.
    bool InRange(int range, Cell other) const {
        return std::abs(col - other.col) <= range && std::abs(row - other.row) <= range;
    }
    bool EqualsOrNeighbor(Cell other) const { return InRange(1, other); }

    constexpr Cell TurnClockwise() const { return {row, -col}; }
    constexpr Cell TurnAnticlockwise() const { return {-row, col}; }
    constexpr Cell Reverse() const { return {-col, -row}; }
    /// Each coordinate becomes -1, 0 or 1.
    constexpr Cell ClampToDir() const { return {(col > 0) - (col < 0), (row > 0) - (row < 0)}; }

    /// The cell within 0…15 that it stands for where everything repeats after 16 cells.
    constexpr Cell Clamp16() const { return {col & 15, row & 15}; }
    /// Wraps a cell into a grid of the given size.
    static constexpr Cell CycleClamp(Cell cell, Cell size) {
        return {Remainder(cell.col, size.col), Remainder(cell.row, size.row)};
    }
    /// The nearest cell within 0…size, both ends included.
    static constexpr Cell ClampSqrSize(Cell cell, int size) {
        const auto clamp = [size](int value) { return value < 0 ? 0 : value > size ? size : value; };
        return {clamp(cell.col), clamp(cell.row)};
    }

    static constexpr int ClampCorner(int corner) { return corner & 3; }
    static constexpr Cell GetDirection(int corner);

    /// Room for a look at the cells around, which nothing needs yet: always empty.
    template <class Predicate>
    static std::vector<Cell> CheckNeighborhood(Cell& /*dir*/, Predicate&&) {
        return {};
    }

    constexpr int GetHashCode() const { return int(unsigned(col) ^ unsigned(row) << 16); }
    std::string ToString() const { return "(" + std::to_string(col) + ", " + std::to_string(row) + ")"; }

private:
    static constexpr int Remainder(int value, int size) {
        const int rest = value % size;
        return rest < 0 ? rest + size : rest;
    }
};

inline constexpr Cell Cell::DirNorth{0, 1};
inline constexpr Cell Cell::DirEast{1, 0};
inline constexpr Cell Cell::DirSouth{0, -1};
inline constexpr Cell Cell::DirWest{-1, 0};
inline constexpr std::array<Cell, Cell::DIR_COUNT> Cell::AllDirections{DirNorth, DirEast, DirSouth, DirWest};

constexpr Cell Cell::GetDirection(int corner) {
    return AllDirections[std::size_t(ClampCorner(corner))];
}

}  // namespace Vrumble

template <>
struct std::hash<Vrumble::Cell> {
    std::size_t operator()(const Vrumble::Cell& cell) const noexcept { return std::size_t(cell.GetHashCode()); }
};
