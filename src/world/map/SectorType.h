#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// The shape of a sector. Roads are named after their exits; a building block has a letter for each side, N where a
/// road passes and B where something is built.
enum class SectorType {
    Unknown = 0,
    DeadEnd = 1,
    Corner = 2,
    TJunction = 3,
    CrossRoad = 4,
    Road = 5,
    BBBB = 10,
    NBBB = 11,
    NNBB = 12,
    NNNB = 13,
    NNNN = 14,
    NBNB = 15,
};
ENUM_NAMES(SectorType, Unknown, DeadEnd, Corner, TJunction, CrossRoad, Road, BBBB, NBBB, NNBB, NNNB, NNNN, NBNB)

namespace SectorTypeExtensions {

constexpr bool IsRoad(SectorType type) {
    return type != SectorType::Unknown && type < SectorType::BBBB;
}

/// A random turn after which the shape's openings are where they were.
int GetRandomCorner(SectorType type);

}  // namespace SectorTypeExtensions
}  // namespace Vrumble
