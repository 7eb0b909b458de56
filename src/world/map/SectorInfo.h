#pragma once

#include <string>

#include "engine/math/Quaternion.h"
#include "world/map/Cell.h"
#include "world/map/SectorId.h"

namespace Vrumble {

/// What the map knows of a cell: the template that stands there, and how it is turned.
struct SectorInfo {
    SectorId id;     ///< empty where nothing was decided yet
    int corner = 0;  ///< quarter turns clockwise, seen from above; any integer

    bool IsEmpty() const { return id.IsEmpty(); }
    Quaternion GetRotation() const { return Quaternion::Euler({0, 90.f * float(Cell::ClampCorner(corner)), 0}); }

    static int GetRandomCorner();
    static SectorInfo RandomRotated(const std::string& id) { return {id, GetRandomCorner()}; }

    bool operator==(const SectorInfo&) const = default;
    std::string ToString() const;
};

}  // namespace Vrumble
