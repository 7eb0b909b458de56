/*
 * Works out which borders a new sector must match, from the sectors already standing around its
 * cell. `InitData` picks the first neighbour, then reads the border that it and the next one
 * clockwise turn to the cell. `cornerFactor` has to be set before a sector is passed to
 * `InitFirst` or `InitSecond`, as both count from it.
 */
#include "world/map/matching/SectorJunction.h"

#include <algorithm>

#include "core/logs/Log.h"
#include "engine/base/Error.h"

namespace Vrumble {

SectorJunction SectorJunction::FromTwoBorders(Border first, Border second) {
    SectorJunction junction;
    junction.InitFirst(first);
    junction.InitSecond(second);
    return junction;
}

void SectorJunction::InitData(const std::array<SectorInfo, Cell::DIR_COUNT>& sectors,
                              const std::unordered_map<SectorId, Handle<Sector>>& sectorsDict) {
    isFullPair = false;
    const auto isTaken = [&](int side) { return !sectors[std::size_t(Cell::ClampCorner(side))].IsEmpty(); };
    if (!std::ranges::any_of(sectors, [](const SectorInfo& info) { return !info.IsEmpty(); }))
        return Log::Shout("Return default");
    cornerFactor = 0;
    // North and west are next to each other across the end of the numbering, so the pair starts at
    // 3 and its second side wraps to 0. Otherwise the loop stops at the lowest taken side; the
    // check above makes sure that there is one.
    if (isTaken(0) && isTaken(3)) cornerFactor = 3;
    while (!isTaken(cornerFactor)) ++cornerFactor;

    const SectorInfo& first = sectors[std::size_t(cornerFactor)];
    const SectorInfo& second = sectors[std::size_t(Cell::ClampCorner(cornerFactor + 1))];
    InitFirst(sectorsDict.at(first.id), first.corner);
    if (!second.IsEmpty()) InitSecond(sectorsDict.at(second.id), second.corner);
}

void SectorJunction::InitSecond(Border border) {
    secondAnchor = border;
    // A border that accepts anything asks for nothing, so it doesn't make a pair.
    isFullPair = !BorderExtensions::IsAny(border);
}

void SectorJunction::InitFirst(const Sector* sector, int corner) {
    if (!sector) throw MissingArgumentError("sector");
    // Converts a side of the cell to a side of the unturned template. For a northern neighbour,
    // side 0, with corner 1, that is 0 - 1 + 2 = 1.
    InitFirst(sector->Borders().GetBorder(cornerFactor - corner + CORNER_ADJUSTMENT));
}

void SectorJunction::InitSecond(const Sector* sector, int corner) {
    if (!sector) throw MissingArgumentError("sector");
    InitSecond(sector->Borders().GetBorder(cornerFactor + 1 - corner + CORNER_ADJUSTMENT));
}

std::string SectorJunction::ToString() const {
    const Color red{1, 0, 0};
    std::string text = "first " + BorderExtensions::GetColoredStringView(firstAnchor, red);
    if (isFullPair) text += ", second " + BorderExtensions::GetColoredStringView(secondAnchor, red);
    return text + "; corner " + std::to_string(cornerFactor);
}

}  // namespace Vrumble
