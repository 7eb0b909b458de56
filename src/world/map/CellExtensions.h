#pragma once

#include <ranges>

#include "world/map/Map.h"

/// What can be done with a cell on the map. The sequences are lazy.
namespace Vrumble::CellExtensions {

/// The sign of a number: -1, 0 or 1.
constexpr int Clamp1Range(int num) {
    return (num > 0) - (num < 0);
}

inline Vector3 Position(Cell cell) {
    return Map::Cell2Position(cell);
}

/// Every cell of the square that reaches `range` cells to each side, without the cell itself: column by column from
/// the west, each from the south.
inline auto GetNeighbors(Cell cell, int range) {
    const int side = 2 * range + 1;
    const Cell first = cell - Cell(range, range);
    return std::views::iota(0, side * side) |
           std::views::transform([=](int i) { return first + Cell(i / side, i % side); }) |
           std::views::filter([=](Cell neighbor) { return neighbor != cell; });
}

/// Only those straight or diagonally away from the cell, the nearest first; equally near ones in the order north, east,
/// south, west, north-east, south-east, south-west, north-west.
inline auto GetNeighbors_Radiance(Cell cell, int range) {
    static constexpr Cell Rays[] = {{0, 1}, {1, 0}, {0, -1}, {-1, 0}, {1, 1}, {1, -1}, {-1, -1}, {-1, 1}};
    return std::views::iota(0, 8 * range) |
           std::views::transform([=](int i) { return cell + Rays[i % 8] * (i / 8 + 1); });
}

}  // namespace Vrumble::CellExtensions
