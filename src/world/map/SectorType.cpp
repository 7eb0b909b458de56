/*
 * Draws a turn for a sector from how symmetric its shape is.
 */
#include "world/map/SectorType.h"

#include "engine/math/Random.h"

namespace Vrumble {

int SectorTypeExtensions::GetRandomCorner(SectorType type) {
    switch (type) {
        case SectorType::CrossRoad:
        case SectorType::NNNN:
            return Random::Shared().Below(4);
        case SectorType::Road:
        case SectorType::NBNB:
        case SectorType::BBBB:
            // 0 or 2, since only a half turn maps two opposite openings onto each other.
            return Random::Shared().Below(2) * 2;
        default:
            return 0;
    }
}

}  // namespace Vrumble
