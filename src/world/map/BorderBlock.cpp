/*
 * Finds which of a sector's four sides suit a given border, and derives from them how far the
 * sector has to be turned. The queries share one scan that runs clockwise from the north, which
 * keeps their lists ascending. GetCorner narrows such a list further when the junction has a
 * second neighbour.
 */
#include "world/map/BorderBlock.h"

#include "core/collections/RandomItem.h"
#include "engine/base/Format.h"
#include "world/map/matching/SectorJunction.h"

namespace Vrumble {
namespace {

template <class Predicate>
std::vector<int> FindSides(const BorderBlock& borders, Predicate&& matches) {
    std::vector<int> sides;
    for (int side = 0; side < BorderBlock::BORDER_COUNT; ++side)
        if (matches(borders.GetBorder(side))) sides.push_back(side);
    return sides;
}

}  // namespace

DEFINE_TYPE(BorderBlock, FIELD_AS("N_border", north) FIELD_AS("E_border", east) FIELD_AS("S_border", south)
                             FIELD_AS("W_border", west))

Border BorderBlock::GetBorder(int corner) const {
    const Border sides[] = {north, east, south, west};
    // The wrapping lets callers step past either end: 4 is north again and -1 is west.
    return sides[Cell::ClampCorner(corner)];
}

std::optional<int> BorderBlock::FirstNonConnectable(Border other) const {
    const auto sides = FindSides(*this, [=](Border side) { return !BorderExtensions::IsConnectable(side, other); });
    return sides.empty() ? std::nullopt : std::optional(sides.front());
}

std::vector<int> BorderBlock::GetConnectableCorners(Border other) const {
    return FindSides(*this, [=](Border side) { return BorderExtensions::IsConnectable(side, other); });
}

std::vector<int> BorderBlock::GetIndexes(Border other) const {
    return FindSides(*this, [=](Border side) { return side == other; });
}

std::optional<int> BorderBlock::GetCorner(const SectorJunction& junction) const {
    std::vector<int> sides = GetConnectableCorners(junction.FirstAnchor());
    if (junction.IsFullPair()) {
        // The second anchor has to suit the next side clockwise; after side 3 that is side 0.
        std::erase_if(sides, [&](int side) {
            return !BorderExtensions::IsConnectable(GetBorder(side + 1), junction.SecondAnchor());
        });
        // With two anchors the lowest fitting side decides, without chance.
        if (!sides.empty()) return junction.CornerFactor() - sides.front();
    }
    // The turn may be negative, as corners go round: factor 1 and side 3 give -2, which equals 2.
    return sides.empty() ? std::nullopt : std::optional(junction.CornerFactor() - GetRandomItem(sides));
}

std::string BorderBlock::ToString() const {
    return Format("N: {0}, E: {1}, S: {2}, W: {3}", north, east, south, west);
}

}  // namespace Vrumble
