/*
 * Converts world positions to cells and back, and stores each cell's sector in one of four grids
 * chosen by the signs of its column and row. Reads and writes both go through GetGrid, which picks
 * the grid and rewrites the cell to non-negative coordinates, so they agree on the place.
 */
#include "world/map/Map.h"

#include "engine/base/Format.h"
#include "engine/math/Numbers.h"

namespace Vrumble {

Cell Map::Position2Cell(Vector3 position) {
    return {RoundToInt(position.x / float(sectorSize)), RoundToInt(position.z / float(sectorSize))};
}

Vector3 Map::Cell2Position(Cell cell) {
    const Cell position = cell * sectorSize;
    return {float(position.col), 0, float(position.row)};
}

SectorInfo Map::operator[](Cell cell) const {
    // GetGrid changes the cell, so it has to run before col and row are read.
    const auto quarter = GetGrid(cell);
    return (this->*quarter).Get(cell.col, cell.row);
}

void Map::Set(Cell cell, SectorInfo info) {
    const auto quarter = GetGrid(cell);
    (this->*quarter).Set(cell.col, cell.row, info);
}

std::array<SectorInfo, Cell::DIR_COUNT> Map::GetNeighbourSectors(Cell cell) const {
    std::array<SectorInfo, Cell::DIR_COUNT> sectors;
    for (std::size_t i = 0; i < sectors.size(); ++i) sectors[i] = (*this)[cell + Cell::AllDirections[i]];
    return sectors;
}

Grid Map::*Map::GetGrid(Cell& cell) {
    const bool isEastern = cell.col >= 0, isNorthern = cell.row >= 0;
    // The complement maps -1 to 0 and -2 to 1, so no index is left out: cell (-1, 3) becomes (0,
    // 3) in west.
    if (!isEastern) cell.col = ~cell.col;
    if (!isNorthern) cell.row = ~cell.row;
    if (isEastern) return isNorthern ? &Map::north : &Map::east;
    return isNorthern ? &Map::west : &Map::south;
}

std::string Map::ToString() const {
    return Format("north:\n{0}\neast\n{1}\nsouth\n{2}\nwest\n{3}", north, east, south, west);
}

}  // namespace Vrumble
