#pragma once

#include <cstdint>
#include <queue>
#include <vector>

#include "world/map/Cell.h"

namespace Vrumble {

class MapPreset;

/// One search for the shortest way along the roads, the most promising cells first (A*).
///
/// There are often many shortest ways. Which one is taken depends on the table of open cells: of equally promising ones
/// that with the lowest place goes on, and a new one takes the place that was left last.
class PathSearch {
public:
    PathSearch(const MapPreset& preset, Cell start, Cell goal);

    /// Call it once. Empty when the goal isn't reached within twice its distance, or not soon enough.
    std::vector<Cell> Run();

private:
    struct PathNode {
        Cell position;
        int pathLengthFromStart = 0;
        int heuristicEstimatePathLength = 0;  ///< of the rest; never more than it is
        int cameFrom = -1;                    ///< its index; -1 for the start
        int place = -1;                       ///< among the open ones; -1 once it is closed

        int EstimateFullPathLength() const { return pathLengthFromStart + heuristicEstimatePathLength; }
    };
    /// Sorts by estimate, then by place. One whose node has got another estimate or place meanwhile is out of date.
    struct Candidate {
        int estimate;
        int place;
        bool operator<(Candidate other) const {
            return estimate != other.estimate ? estimate > other.estimate : place > other.place;
        }
    };

    void Open(Cell cell, int cameFrom, int length);
    void Improve(PathNode& node, int cameFrom, int length);
    /// The most promising one, which is closed then; -1 when none is left.
    int TakeBest();
    std::vector<Cell> GetPathForNode(int node) const;

    /// Where the index of the cell's node is, or belongs.
    int& IndexOf(Cell cell);
    void GrowIndex();

    const MapPreset& preset;
    Cell start;
    Cell goal;

    std::vector<PathNode> nodes;
    std::vector<int> index;  ///< a hash table from cells to nodes; -1 where it is empty
    std::vector<int> open;   ///< nodes by place
    std::vector<int> freePlaces;
    std::priority_queue<Candidate> candidates;
};

}  // namespace Vrumble
