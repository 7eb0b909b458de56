/*
 * Chooses the template a ride starts with, and works out the shape a cell needs from the roads on
 * it and beside it.
 */
#include "world/map/MapPreset.h"

#include "scoring/types/ScoreTypeExtensions.h"

namespace Vrumble {

using ScoreSystem::ScoreType;

DEFINE_TYPE(MapPreset, BASES(Asset) FIELDS(startCell, startSector, alternateStartSectors, startNeighbors))

Sector* MapPreset::GetStartSector() const {
    if (alternateStartSectors.empty()) return startSector;
    // With two alternates the total is taken modulo 3: 0 gives startSector, 1 and 2 give the
    // alternates at index 0 and 1.
    const auto turn = std::size_t(ScoreSystem::ScoreTypeExtensions::GetTotal(ScoreType::PlayGames)) %
                      (alternateStartSectors.size() + 1);
    return turn == 0 ? startSector : alternateStartSectors[turn - 1];
}

ConnectableInfo MapPreset::GetCellInfo(Cell cell) const {
    std::array<bool, Cell::DIR_COUNT> isOpen;
    for (std::size_t side = 0; side < isOpen.size(); ++side) isOpen[side] = IsRoad(cell + Cell::AllDirections[side]);
    return ConnectableInfo::FromOpenSides(IsRoad(cell), isOpen);
}

}  // namespace Vrumble
