#pragma once

#include <ranges>
#include <vector>

#include "engine/scene/Handle.h"
#include "world/map/CellExtensions.h"
#include "world/map/MapPreset.h"

namespace Vrumble {

/// Picks the roads out of a sequence of cells.
inline auto RoadsOf(const MapPreset& preset) {
    return std::views::filter([&preset](Cell cell) { return preset.IsRoad(cell); });
}

/// Knows the roads of a ride's district and the ways along them.
///
/// The sequences are lazy. Ranges count cells to each side.
class Roadmap {
public:
    /// The ride's roadmap. Null outside of rides, and where the district has no road layout.
    static Roadmap* Current();
    /// Makes the current one. It ends with the current scene.
    static void InitInstance(const MapPreset& preset);
    /// Writes into the log how long all searches have taken.
    static void SaveLog();

    explicit Roadmap(const MapPreset& preset) : preset(&preset) {}

    bool IsRoad(Cell cell) const { return preset->IsRoad(cell); }

    /// The cells around the middle, but for the square that reaches `overRange` cells around it.
    static auto GetCellsAround(Cell middle, int range, int overRange) {
        return CellExtensions::GetNeighbors(middle, range) |
               std::views::filter([=](Cell cell) { return !cell.InRange(overRange, middle); });
    }
    static auto GetCellsAround(Vector3 position, int range, int overRange) {
        return GetCellsAround(Map::Position2Cell(position), range, overRange);
    }
    auto GetRoadsAround(Cell cell, int range, int overRange) const {
        return GetCellsAround(cell, range, overRange) | RoadsOf(*preset);
    }
    auto GetRoadsAround(Vector3 position, int range, int overRange) const {
        return GetRoadsAround(Map::Position2Cell(position), range, overRange);
    }
    static auto GetRoadsInRange(const MapPreset& preset, Cell from, int range) {
        return CellExtensions::GetNeighbors(from, range) | RoadsOf(preset);
    }

    /// Looks straight and diagonally away from the cell only, and finds the nearest first.
    static auto GetNearestRoadsInRange(const MapPreset& preset, Cell from, int range) {
        return CellExtensions::GetNeighbors_Radiance(from, range) | RoadsOf(preset);
    }
    auto GetNearestRoadsInRange(Cell cell, int range) const { return GetNearestRoadsInRange(*preset, cell, range); }

    /// The cell itself when no road is near.
    Cell GetNearestRoad(Vector3 position) const;
    /// Finds any road at most four cells away, else the cell itself.
    static Cell AccurateGetNearestRoad(const MapPreset& preset, Cell from);
    /// A neighbour of `from`, if possible a road and on the side of `to`.
    static Cell FastGetNearestRoad(const MapPreset& preset, Cell from, Cell to);

    /// Steps from one cell to another where nothing is in the way.
    static int GetHeuristicPathLength(Cell from, Cell to) { return (to - from).AbsSum(); }
    static constexpr int GetDistanceBetweenNeighbours() { return 1; }

    /// One of the shortest ways along the roads, both ends included; empty when there is none that stays near. A goal
    /// beside a road is reached from that road.
    std::vector<Cell> FindPath(Cell start, Cell goal) const { return FindPath(*preset, start, goal); }
    static std::vector<Cell> FindPath(const MapPreset& preset, Cell start, Cell goal);

private:
    Handle<const MapPreset> preset;
};

}  // namespace Vrumble
