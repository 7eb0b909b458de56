#pragma once

#include <cstddef>
#include <iterator>

#include "world/map/Cell.h"

namespace Vrumble {

/// Walks the cells around a start cell ring by ring, without the start cell itself. Each ring is walked clockwise and
/// ends at its north-west corner.
///
///     for (Cell cell : SpiralCellIterator(start, 2)) …   // 24 cells
class SpiralCellIterator {
public:
    using value_type = Cell;
    using difference_type = std::ptrdiff_t;

    SpiralCellIterator() = default;
    SpiralCellIterator(Cell start, int maxCircles) : startCell(start), maxCircles(maxCircles) { ++*this; }

    Cell operator*() const { return startCell + offset; }
    SpiralCellIterator& operator++() {
        if (offset == Cell(-circle, circle)) {
            ++circle;
            dirCorner = 0;
        }
        // North out of the last ring's corner, then round this one.
        Cell next = offset + Cell::GetDirection(dirCorner);
        if (!next.InRange(circle, {})) next = offset + Cell::GetDirection(++dirCorner);
        offset = next;
        return *this;
    }
    SpiralCellIterator operator++(int) {
        SpiralCellIterator before = *this;
        ++*this;
        return before;
    }
    bool operator==(const SpiralCellIterator&) const = default;
    bool operator==(std::default_sentinel_t) const { return circle > maxCircles; }

    SpiralCellIterator begin() const { return *this; }
    std::default_sentinel_t end() const { return {}; }

private:
    Cell startCell;
    Cell offset;
    int maxCircles = 0;
    int circle = 0;     ///< the ring that `offset` is on
    int dirCorner = 0;  ///< where the next step goes
};

}  // namespace Vrumble
