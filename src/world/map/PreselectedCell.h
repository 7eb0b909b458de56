#pragma once

#include "engine/scene/Handle.h"
#include "world/map/Sector.h"

namespace Vrumble {

/// A designer's wish for one cell.
struct PreselectedCell {
    REFLECT_RECORD(PreselectedCell, FIELDS(cell, sector, corner))

    Cell cell;
    Handle<Sector> sector;  ///< template
    int corner = 0;         ///< quarter turns clockwise
};

}  // namespace Vrumble
