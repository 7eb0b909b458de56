#pragma once

#include <cstdint>

#include "world/map/Cell.h"

namespace Vrumble {

/// The cells up to `radius` to each side of a centre.
struct SquareArea {
    Cell center;
    std::uint8_t radius = 0;

    bool Contains(Cell cell) const { return cell.InRange(radius, center); }
    bool operator==(const SquareArea&) const = default;
    int GetHashCode() const { return center.col * radius ^ center.row * radius; }
    std::string ToString() const { return "center " + center.ToString() + ", radius " + std::to_string(radius); }
};

}  // namespace Vrumble
