#pragma once

#include <cstdint>

#include "world/map/Cell.h"

namespace Vrumble {

/// Room for a graph of cells, which nothing needs yet.
struct CellGraph {};

struct CellNode {
    Cell thisCell;
    std::uint8_t neighbors = 2;
};

}  // namespace Vrumble
