#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "engine/math/Vector3.h"
#include "world/map/Grid.h"
#include "world/map/SpiralCellIterator.h"

namespace Vrumble {

/// Remembers which sector stands on each cell of a ride's district, and knows where the cells lie in the world.
///
/// The sector of a cell is centred on the cell's position. All rides share one sector size at a time.
class Map {
public:
    static constexpr int SECTOR_SIZE = 15;  ///< m; the usual size

    static int SectorSize() { return sectorSize; }  ///< m
    static int SqrSectorSize() { return sectorSize * sectorSize; }
    /// The size must not be 0.
    static void SetSectorSize(std::uint8_t size) { sectorSize = size; }

    /// The cell whose centre is nearest; half way between two it is the even one.
    static Cell Position2Cell(Vector3 position);
    static Vector3 Cell2Position(Cell cell);
    /// The position as seen from the centre of its own cell.
    static Vector3 LocalPosAtCell(Vector3 position) { return position - Cell2Position(Position2Cell(position)); }

    /// Where a district without a road layout would begin.
    Cell StartCell() const { return startCell; }
    /// Whether the same cells come again after some way. No district does that yet, so `LoopCell` changes nothing.
    bool Looped() const { return loop.col > 0 && loop.row > 0; }
    static void LoopCell(Cell&) {}

    /// Empty where nothing was decided yet.
    SectorInfo operator[](Cell cell) const;
    void Set(Cell cell, SectorInfo info);
    /// How many cells were decided.
    int Count() const { return north.Count() + east.Count() + south.Count() + west.Count(); }

    /// North, east, south, west; empty ones included.
    std::array<SectorInfo, Cell::DIR_COUNT> GetNeighbourSectors(Cell cell) const;

    /// Ring by ring, without the cell itself.
    static SpiralCellIterator GetCellsAround(Cell cell, int radius) { return {cell, radius}; }
    static void ForEachAround(Cell cell, int circles, const auto& action) {
        for (const Cell each : GetCellsAround(cell, circles)) action(each);
    }

    std::string ToString() const;

private:
    /// The quarter that holds the cell. The cell becomes its place there.
    static Grid Map::*GetGrid(Cell& cell);

    inline static int sectorSize = SECTOR_SIZE;

    Cell startCell;
    Cell loop;  ///< after so many cells; 0: never

    // A grid for each pair of signs; the names have nothing to do with directions.
    Grid north;  ///< col ≥ 0, row ≥ 0
    Grid east;   ///< col ≥ 0, row < 0
    Grid south;  ///< col < 0, row < 0
    Grid west;   ///< col < 0, row ≥ 0
};

}  // namespace Vrumble
