/*
 * Runs A* over road cells. Open makes a node for a cell, Improve gives an open node a shorter way,
 * and TakeBest closes the most promising one, until that is the goal or nothing is left. Nodes
 * refer to each other by index, because the vector moves them when it grows.
 */
#include "world/roadmap/PathSearch.h"

#include <algorithm>

#include "world/map/MapPreset.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {
namespace {

// Counts closed cells, not opened ones. A search that uses them up ends like one without a way.
constexpr int MaxSteps = 10000;
constexpr std::size_t FirstIndexSize = 512;  // a power of two, like all later ones

}  // namespace

PathSearch::PathSearch(const MapPreset& preset, Cell start, Cell goal)
    : preset(preset), start(start), goal(goal), index(FirstIndexSize, -1) {
    nodes.reserve(FirstIndexSize / 2);
    Open(start, -1, 0);
}

std::vector<Cell> PathSearch::Run() {
    const std::int64_t distance = Roadmap::GetHeuristicPathLength(start, goal);
    // The square of twice the distance, to compare without a root. For a goal 3 columns and 4 rows
    // away the distance is 7, so cells up to 14 from the start are allowed: 4 * 49 = 196.
    const std::int64_t sqrExtent = 4 * distance * distance;
    for (int step = 0; step < MaxSteps; ++step) {
        const int best = TakeBest();
        if (best < 0) break;
        // A copy, as Open below may move the nodes.
        const Cell position = nodes[best].position;
        if (position == goal) return GetPathForNode(best);

        const int length = nodes[best].pathLengthFromStart + Roadmap::GetDistanceBetweenNeighbours();
        for (const Cell direction : Cell::AllDirections) {
            const Cell neighbor = position + direction;
            if (neighbor.SqrDistance(start) > sqrExtent || !preset.IsRoad(neighbor)) continue;
            const int known = IndexOf(neighbor);
            if (known < 0) {
                Open(neighbor, best, length);
            } else if (PathNode& node = nodes[known]; node.place >= 0 && length < node.pathLengthFromStart) {
                Improve(node, best, length);
            }
        }
    }
    return {};
}

void PathSearch::Open(Cell cell, int cameFrom, int length) {
    const int node = int(nodes.size());
    int place = int(open.size());
    if (freePlaces.empty()) {
        open.push_back(node);
    } else {
        place = freePlaces.back();
        freePlaces.pop_back();
        open[place] = node;
    }
    IndexOf(cell) = node;
    nodes.push_back({cell, length, Roadmap::GetHeuristicPathLength(cell, goal), cameFrom, place});
    candidates.push({nodes.back().EstimateFullPathLength(), place});
    // Keeps the table at most half full, so that the probing in IndexOf always meets an empty slot
    // and ends. With 512 slots the 257th node doubles it.
    if (nodes.size() * 2 > index.size()) GrowIndex();
}

void PathSearch::Improve(PathNode& node, int cameFrom, int length) {
    node.cameFrom = cameFrom;
    node.pathLengthFromStart = length;
    candidates.push({node.EstimateFullPathLength(), node.place});
}

int PathSearch::TakeBest() {
    while (!candidates.empty()) {
        const auto [estimate, place] = candidates.top();
        candidates.pop();
        const int node = open[place];
        // Improve leaves the older entry in the queue. If a node went from 12 to 10, the entry
        // with 12 is passed over here, because its place is empty or its estimate no longer fits.
        if (node < 0 || nodes[node].EstimateFullPathLength() != estimate) continue;
        nodes[node].place = open[place] = -1;
        // The next cell to be opened gets this very place, which decides between equal estimates
        // later.
        freePlaces.push_back(place);
        return node;
    }
    return -1;
}

std::vector<Cell> PathSearch::GetPathForNode(int node) const {
    std::vector<Cell> path;
    for (; node >= 0; node = nodes[node].cameFrom) path.push_back(nodes[node].position);
    std::ranges::reverse(path);
    return path;
}

int& PathSearch::IndexOf(Cell cell) {
    const std::size_t mask = index.size() - 1;
    // Unsigned, so negative coordinates simply wrap. The mask brings the hash into the table, and
    // a slot taken by another cell sends the probe on to the next one.
    std::size_t place = (std::uint32_t(cell.col) * 0x9E3779B1u + std::uint32_t(cell.row) * 0x85EBCA77u) >> 15;
    while (index[place & mask] >= 0 && nodes[index[place & mask]].position != cell) ++place;
    return index[place & mask];
}

void PathSearch::GrowIndex() {
    index.assign(index.size() * 2, -1);
    for (std::size_t node = 0; node < nodes.size(); ++node) IndexOf(nodes[node].position) = int(node);
}

}  // namespace Vrumble
