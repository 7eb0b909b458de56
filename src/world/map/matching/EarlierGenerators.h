#pragma once

#include "world/map/matching/SectorJunction.h"

namespace Vrumble {

// What is left of the generators that matched borders.

struct SpiralGenerator {
    SectorJunction junctionInstance;
};

struct RoadingGenerator {};

}  // namespace Vrumble
