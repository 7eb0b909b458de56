/*
 * Searches a grid of nodes with A* in eight directions. Search keeps its own record for each cell,
 * and the queue orders these by the way so far plus the straight line to the end. Each record
 * remembers where it was reached from, and GetWayTo follows that back. The field itself is never
 * changed, and its nodes are borrowed.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

#include "engine/base/Error.h"
#include "world/map/Cell.h"
#include "world/roadmap/spatial/PriorityQueue.h"

namespace Vrumble {

/// What a SpatialAStar searches a way across.
template <class TUserContext>
class IPathNode {
public:
    virtual ~IPathNode() = default;
    // May be asked several times about one node during a search, so the answer should stay the
    // same meanwhile.
    virtual bool IsWalkable(const TUserContext& context) const = 0;
};

/// Finds ways across a field of any nodes, also diagonally.
template <class TPathNode, class TUserContext>
class SpatialAStar {
public:
    static constexpr double SQRT_2 = std::numbers::sqrt2;  ///< the length of a diagonal step

    using Field = std::vector<std::vector<TPathNode*>>;

    /// The columns, all of one length. Raises MissingArgumentError when a node is missing.
    explicit SpatialAStar(Field searchSpace) : searchSpace(std::move(searchSpace)) {
        // Checked once here, so Search can use the nodes without a test. The parameter of the same
        // name has been moved from, hence `this->`.
        for (const auto& column : this->searchSpace)
            if (std::ranges::find(column, nullptr) != column.end()) throw MissingArgumentError("searchSpace");
    }

    const Field& SearchSpace() const { return searchSpace; }
    int Width() const { return int(searchSpace.size()); }
    int Height() const { return searchSpace.empty() ? 0 : int(searchSpace.front().size()); }

    /// The shortest way, both ends included; empty when there is none.
    std::vector<TPathNode*> Search(Cell start, Cell end, const TUserContext& context) const {
        // Must not grow during the search, since the queue and `cameFrom` point into it.
        std::vector<Node> nodes(std::size_t(Width()) * Height());
        const auto nodeAt = [&](Cell cell) -> Node& { return nodes[std::size_t(cell.col) * Height() + cell.row]; };
        PriorityQueue<Node> open;
        const auto visit = [&](Cell cell, double way, Node* cameFrom) {
            Node& node = nodeAt(cell);
            // An unvisited cell has an infinite way, so its first visit always passes.
            if (way >= node.way) return;
            node.cell = cell;
            node.way = way;
            // For an end 3 columns and 4 rows away this adds 5. The real way is at least 3
            // diagonal steps and 1 straight one, about 5.24, so the estimate never exceeds it.
            node.total = way + std::hypot(end.col - cell.col, end.row - cell.row);
            node.cameFrom = cameFrom;
            // Comes last, because the queue compares by `total`. The index is -1 before the first
            // push and again after Pop. The cast gives both branches the same type.
            node.index < 0 ? void(open.Push(node)) : open.Update(node);
        };

        // The start isn't tested for being walkable, and it must lie within the field.
        visit(start, 0, nullptr);
        while (Node* best = open.Pop()) {
            if (best->cell == end) return GetWayTo(best);
            for (const Cell step : {Cell(-1, -1), Cell(0, -1), Cell(1, -1), Cell(-1, 0), Cell(1, 0), Cell(-1, 1),
                                    Cell(0, 1), Cell(1, 1)}) {
                const Cell cell = best->cell + step;
                if (cell.col < 0 || cell.row < 0 || cell.col >= Width() || cell.row >= Height()) continue;
                if (!searchSpace[cell.col][cell.row]->IsWalkable(context)) continue;
                // A diagonal step depends on its target alone, not on the two cells it passes
                // between.
                visit(cell, best->way + (step.IsDiagonal() ? SQRT_2 : 1), best);
            }
        }
        return {};
    }

private:
    struct Node : IIndexedObject {
        Cell cell;
        double way = INFINITY;  ///< from the start
        double total = 0;       ///< with the straight line to the end
        Node* cameFrom = nullptr;
        bool operator<(const Node& other) const { return total < other.total; }
    };

    std::vector<TPathNode*> GetWayTo(const Node* node) const {
        std::vector<TPathNode*> way;
        for (; node; node = node->cameFrom) way.push_back(searchSpace[node->cell.col][node->cell.row]);
        std::ranges::reverse(way);
        return way;
    }

    Field searchSpace;
};

}  // namespace Vrumble
