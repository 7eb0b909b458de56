#pragma once

#include <array>
#include <string>

#include "world/map/SectorType.h"

namespace Vrumble {

/// Which shape a sector has, or a cell needs, and how far that is turned from the shape's base orientation.
///
/// At corner 0 a dead end opens to the north, a corner to the north and east, a T-junction everywhere but to the west,
/// and a straight road runs north and south. Building blocks face their open sides the same way.
struct ConnectableInfo {
    SectorType type = SectorType::Unknown;
    int corner = 0;  ///< quarter turns clockwise

    /// By the sides through which a road leaves, or which face a road: north, east, south, west.
    static ConnectableInfo FromOpenSides(bool isRoad, const std::array<bool, 4>& isOpen);

    bool operator==(const ConnectableInfo&) const = default;
    std::string ToString() const;
};

}  // namespace Vrumble
