#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/scene/Handle.h"
#include "world/map/ConnectableInfo.h"
#include "world/map/Sector.h"

namespace Vrumble {

/// A road layout: says for every cell of the endless district whether it is road, and where a ride starts.
class MapPreset : public Asset {
    DECLARE_TYPE(MapPreset)

public:
    Cell StartCell() const { return startCell; }
    /// The template of the start cell. It changes from ride to ride where there are several. Null when none is set.
    Sector* StartSector() const { return GetStartSector(); }
    const std::vector<Handle<Sector>>& StartNeighbors() const { return startNeighbors; }

    virtual Sector* GetStartSector() const;
    virtual bool operator[](Cell cell) const = 0;
    virtual void Set(Cell cell, bool isRoad) = 0;
    /// The number of cells after which the layout repeats.
    virtual Cell Size() const = 0;
    virtual bool IsRoad(Cell cell) const { return (*this)[cell]; }
    virtual SectorType GetCellType(Cell cell) const { return GetCellInfo(cell).type; }
    /// The shape that the cell needs, given the roads around it.
    virtual ConnectableInfo GetCellInfo(Cell cell) const;

protected:
    MapPreset() = default;

private:
    Cell startCell;
    Handle<Sector> startSector;
    std::vector<Handle<Sector>> alternateStartSectors;  ///< take turns with `startSector`
    std::vector<Handle<Sector>> startNeighbors{4};
};

}  // namespace Vrumble
