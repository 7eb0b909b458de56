#pragma once

#include <string>

#include "world/map/Sector.h"
#include "world/map/SectorInfo.h"

namespace Vrumble {

/// A sector on the map with the border that it turns to a neighbour.
struct BorderedSectorInfo {
    static constexpr int CORNER_ADJUSTMENT = 2;  ///< opposite sides meet

    SectorInfo info;
    Border border = Border::None;

    BorderedSectorInfo(SectorInfo info) : info(info) {}

    /// `cornerAdj` is the side of the neighbour where the sector stands.
    BorderedSectorInfo& InitSector(const Sector& sector, int cornerAdj) {
        border = sector.Borders().GetBorder(cornerAdj - info.corner + CORNER_ADJUSTMENT);
        return *this;
    }
    std::string ToString() const {
        if (info.IsEmpty()) return "sector (null)";
        return "sector " + info.id.Name() + " with border " + TypeOf<Border>().ValueName(int(border));
    }
};

}  // namespace Vrumble
