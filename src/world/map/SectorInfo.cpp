/*
 * Draws a random turn from the shared generator, and describes a sector info as text, with "null"
 * for an empty id.
 */
#include "world/map/SectorInfo.h"

#include "engine/base/Format.h"
#include "engine/math/Random.h"

namespace Vrumble {

int SectorInfo::GetRandomCorner() {
    return Random::Shared().Below(Cell::DIR_COUNT);
}

std::string SectorInfo::ToString() const {
    return Format("sector id {0}, corner {1}", IsEmpty() ? "null" : id.Name(), corner);
}

}  // namespace Vrumble
