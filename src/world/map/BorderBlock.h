#pragma once

#include <optional>
#include <string>
#include <vector>

#include "world/map/Border.h"
#include "world/map/Cell.h"

namespace Vrumble {

class SectorJunction;

/// The four borders of a sector that isn't turned. Sides are numbered like directions: 0 north, 1 east, 2 south,
/// 3 west.
struct BorderBlock {
    DECLARE_RECORD(BorderBlock)

    static constexpr int BORDER_COUNT = 4;

    Border north = Border::None;
    Border east = Border::None;
    Border south = Border::None;
    Border west = Border::None;

    /// `corner` may be any integer: the sides go round.
    Border GetBorder(int corner) const;

    bool HasConnectable(Border other) const { return !GetConnectableCorners(other).empty(); }
    std::optional<int> FirstNonConnectable(Border other) const;
    /// The corners in ascending order.
    std::vector<int> GetConnectableCorners(Border other) const;
    /// The sides with exactly that border, ascending.
    std::vector<int> GetIndexes(Border other) const;
    /// A turn that fits the junction, any of them where one neighbour is all there is. Nothing when none does.
    std::optional<int> GetCorner(const SectorJunction& junction) const;

    std::string ToString() const;
};

}  // namespace Vrumble
