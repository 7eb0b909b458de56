#include "world/map/BorderBlock.h"

#include "engine/base/Format.h"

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

Border BorderBlock::GetBorder(int corner) const {
    const Border sides[] = {north, east, south, west};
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

std::string BorderBlock::ToString() const {
    return Format("N: {0}, E: {1}, S: {2}, W: {3}", north, east, south, west);
}

}  // namespace Vrumble
