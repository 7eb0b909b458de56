#pragma once

#include "world/map/BitMatrix16.h"
#include "world/map/MapPreset.h"

namespace Vrumble {

/// A road layout that repeats after 16 cells in both directions.
class MapPreset16 final : public MapPreset {
    DECLARE_TYPE(MapPreset16)

public:
    bool operator[](Cell cell) const override { return matrix[cell]; }
    void Set(Cell cell, bool isRoad) override { matrix.Set(cell, isRoad); }
    Cell Size() const override { return {BitMatrix16::SIZE, BitMatrix16::SIZE}; }

    /// What each cell needs; a line for each column.
    std::string ToString() const;

private:
    using Drawing = std::array<std::string, BitMatrix16::SIZE>;
    /// Seen from above as on paper, north up: '#' for road and '.' for anything else.
    Drawing Draw() const;
    /// Raises DataError for anything but that.
    void Read(const Drawing& drawing);

    BitMatrix16 matrix;
};

}  // namespace Vrumble
