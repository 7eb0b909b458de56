#pragma once

#include <array>
#include <string>
#include <unordered_map>

#include "engine/scene/Handle.h"
#include "world/map/Sector.h"
#include "world/map/SectorInfo.h"

namespace Vrumble {

/// What the sectors beside a cell ask of the one that comes there. An earlier way of laying a district, without a road
/// layout; `BorderBlock::GetCorner` tells whether a template fits.
class SectorJunction {
public:
    static SectorJunction FromTwoBorders(Border first, Border second);

    /// From the cell's neighbours, north, east, south, west. Two of them count, if they are next to each other.
    void InitData(const std::array<SectorInfo, Cell::DIR_COUNT>& sectors,
                  const std::unordered_map<SectorId, Handle<Sector>>& sectorsDict);

    void InitCorner(int corner) { cornerFactor = corner; }
    void InitFirst(Border border) { firstAnchor = border; }
    void InitSecond(Border border);
    // Both functions raise MissingArgumentError without a sector.
    void InitFirst(const Sector* sector, int corner);
    void InitSecond(const Sector* sector, int corner);

    int CornerFactor() const { return cornerFactor; }
    Border FirstAnchor() const { return firstAnchor; }
    Border SecondAnchor() const { return secondAnchor; }
    bool IsFullPair() const { return isFullPair; }
    std::string ToString() const;

private:
    /// Opposite sides meet.
    static constexpr int CORNER_ADJUSTMENT = 2;

    int cornerFactor = 0;  ///< the side of the cell where the first neighbour stands
    Border firstAnchor = Border::None;
    Border secondAnchor = Border::None;  ///< of the next neighbour clockwise
    bool isFullPair = false;
};

}  // namespace Vrumble
