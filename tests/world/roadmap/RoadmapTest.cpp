/*
 * Checks path finding and the search for nearby roads on layouts that repeat every 16 cells. Tests
 * draw roads into the shared layout and then ask the roadmap built on it. Its search has to return
 * exactly the path of a slow and simple one, down to the choice between equally long ways. The
 * rest covers goals off the road, the life of the current instance and the time a search takes.
 */
#include "world/roadmap/Roadmap.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <chrono>

#include "GameTest.h"
#include "engine/assets/Assets.h"
#include "engine/base/OrderedMap.h"
#include "engine/math/Random.h"
#include "world/map/MapPreset16.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class RoadmapTest : public GameTest {
protected:
    /// Repeats after 16 cells.
    void Build(std::initializer_list<Cell> cells) {
        for (const Cell cell : cells) layout.Set(cell, true);
    }
    void BuildStreet(Cell from, Cell direction, int length) {
        for (int i = 0; i < length; ++i) layout.Set(from + direction * i, true);
    }

    // Has to be declared before the roadmap, which is constructed from it. Roads are drawn only
    // afterwards, so the roadmap has to follow later changes of the layout.
    MapPreset16& layout = *Assets::Create<MapPreset16>("Layout");
    Roadmap roadmap{layout};
};

/// The search at its plainest: walks through all open cells to find the best one.
std::vector<Cell> FindPathPlainly(const MapPreset& preset, Cell start, Cell goal) {
    struct Node {
        int length, estimate;
        Cell cameFrom;
    };
    // A goal off the road is replaced first, because both the estimate and the limit of the search
    // are measured to the new one.
    if (!preset.IsRoad(goal)) goal = Roadmap::FastGetNearestRoad(preset, goal, start);
    const int distance = (goal - start).AbsSum();
    OrderedMap<Cell, Node> open, closed;
    open.insert_or_assign(start, Node{0, distance, start});
    // The cap is more than the random test needs: an offset of 13 + 13 = 26 limits the search to a
    // radius of 52, which is about 8500 cells.
    for (int step = 0; step < 10000 && !open.empty(); ++step) {
        Cell best = open.begin()->first;
        // Only a strictly better cell replaces the current one, so among equals the first in the
        // map's order wins. The fast search has to choose the same way.
        for (const auto& [cell, node] : open)
            if (node.length + node.estimate < open.at(best).length + open.at(best).estimate) best = cell;
        // A copy, since the entry is erased on the next line.
        const Node node = open.at(best);
        open.erase(best);
        closed.insert_or_assign(best, node);
        if (best == goal) {
            std::vector<Cell> path{best};
            while (path.back() != start) path.push_back(closed.at(path.back()).cameFrom);
            std::ranges::reverse(path);
            return path;
        }
        for (const Cell direction : Cell::AllDirections) {
            const Cell next = best + direction;
            // Compares squares: no cell may lie further from the start than twice the distance to
            // the goal. The start itself is never tested for being a road.
            if (!preset.IsRoad(next) || next.SqrDistance(start) > 4 * distance * distance || closed.contains(next))
                continue;
            // A shorter way to a known cell changes its entry in place, so the cell keeps its
            // position among the open ones.
            if (!open.contains(next))
                open.insert_or_assign(next, Node{node.length + 1, (goal - next).AbsSum(), best});
            else if (Node& known = open.at(next); node.length + 1 < known.length)
                known.length = node.length + 1, known.cameFrom = best;
        }
    }
    return {};
}

}  // namespace

TEST_F(RoadmapTest, TheOrderOfTheOpenCellsDecidesBetweenEqualWays) {
    Random random(7);
    int found = 0, missed = 0;
    for (int round = 0; round < 400; ++round) {
        const float density = random.Real(0.55f, 1);
        // Sets or clears each of the 256 cells, so nothing is left of the round before; i = 37 is
        // cell (5, 2).
        for (int i = 0; i < 256; ++i) layout.Set({i % 16, i / 16}, random.Real(0, 1) < density);
        // Braces evaluate their values from left to right, so a seed always gives the same cells.
        const Cell start{random.Integer(-20, 20), random.Integer(-20, 20)};
        const Cell goal = start + Cell{random.Integer(-12, 13), random.Integer(-12, 13)};
        const std::vector<Cell> path = roadmap.FindPath(start, goal);
        ASSERT_EQ(path, FindPathPlainly(layout, start, goal)) << "round " << round;
        ++(path.empty() ? missed : found);
    }
    // Both outcomes have to be common enough for the comparison to mean something.
    EXPECT_GT(found, 100);
    EXPECT_GT(missed, 20);
}

TEST_F(RoadmapTest, AWayStaysWithinTwiceTheDistance) {
    // Two parallel streets that meet only at one end.
    BuildStreet({0, 0}, Cell::DirEast, 7);
    BuildStreet({0, 2}, Cell::DirEast, 7);
    Build({{6, 1}});
    // The goal is 2 away, so the search may go 4 far. The furthest cell on the way, (6, 2), has a
    // squared distance of 9 + 4 = 13, within 16; from (1, 0) the corner at (6, 0) has 25.
    EXPECT_THAT(roadmap.FindPath({3, 0}, {3, 2}),
                ElementsAre(Cell(3, 0), Cell(4, 0), Cell(5, 0), Cell(6, 0), Cell(6, 1), Cell(6, 2), Cell(5, 2),
                            Cell(4, 2), Cell(3, 2)));
    EXPECT_THAT(roadmap.FindPath({1, 0}, {1, 2}), IsEmpty()) << "the corner is 5 cells away";
    EXPECT_THAT(roadmap.FindPath({1, 0}, {1, 0}), ElementsAre(Cell(1, 0)));
}

TEST_F(RoadmapTest, AGoalBesideTheRoadIsReachedFromTheNearSide) {
    BuildStreet({0, 0}, Cell::DirEast, 16);
    BuildStreet({0, 3}, Cell::DirEast, 16);
    Build({{8, 1}, {8, 2}});
    EXPECT_THAT(roadmap.FindPath({8, 3}, {8, -1}), ElementsAre(Cell(8, 3), Cell(8, 2), Cell(8, 1), Cell(8, 0)));
    // The nearest road to this goal is the start itself, so the path is that single cell.
    EXPECT_THAT(roadmap.FindPath({6, 0}, {6, 1}), ElementsAre(Cell(6, 0)));
    EXPECT_THAT(roadmap.FindPath({0, 0}, {4, 6}), IsEmpty()) << "no road beside it";

    const Cell middle{8, 8}, north{8, 9}, east{9, 8}, south{8, 7}, west{7, 8};
    // The side nearest the target wins, and north goes before south when they are equal. (9, 7)
    // and (7, 9) are both 13 steps from (9, 20), and the first is taken. Without a road the answer
    // is still the side towards the target, so callers can't take the result for a road.
    const struct {
        std::vector<Cell> roads;
        Cell to, expected;
    } cases[] = {
        {{north, east, south, west}, {20, 8}, east},
        {{north, south, west}, {20, 8}, north},
        {{south, west}, {20, 8}, south},
        {{west}, {20, 8}, west},
        {{}, {20, 8}, east},
        {{{9, 7}, {7, 9}}, {9, 20}, {9, 7}},
        {{{7, 9}}, {9, 20}, {7, 9}},
        {{north, east, south, west}, middle, middle},
    };
    for (const auto& [roads, to, expected] : cases) {
        // A new layout for each case, so that no roads of an earlier one remain.
        MapPreset16& around = *Assets::Create<MapPreset16>("Around");
        for (const Cell road : roads) around.Set(road, true);
        EXPECT_EQ(Roadmap::FastGetNearestRoad(around, middle, to), expected)
            << roads.size() << " roads, towards " << to.ToString();
    }
}

TEST_F(RoadmapTest, RoadsAreFoundNearestFirstAlongEightRays) {
    Build({{8, 11}, {9, 10}, {6, 6}, {7, 8}});
    const auto found = [](auto roads) {
        std::vector<Cell> cells;
        for (const Cell road : roads) cells.push_back(road);
        return cells;
    };
    // (9, 10) is one column and two rows away, on none of the rays, and is left out. The second
    // query does find it, but passes over (7, 8), which is only one step away.
    EXPECT_THAT(found(roadmap.GetNearestRoadsInRange({8, 8}, 4)), ElementsAre(Cell(7, 8), Cell(6, 6), Cell(8, 11)));
    EXPECT_THAT(found(roadmap.GetRoadsAround(Cell(8, 8), 3, 1)), ElementsAre(Cell(6, 6), Cell(8, 11), Cell(9, 10)));
    EXPECT_EQ(roadmap.GetNearestRoad(Map::Cell2Position({8, 8})), Cell(7, 8));
    EXPECT_EQ(roadmap.GetNearestRoad(Map::Cell2Position({9, 10})), Cell(9, 10));
}

TEST_F(RoadmapTest, TheCurrentOneEndsWithItsRide) {
    Scenes::Create("first ride");
    Roadmap::InitInstance(layout);
    ASSERT_NE(Roadmap::Current(), nullptr);
    Scene* second = Scenes::Create("second ride");
    Scenes::SetActive(*second);
    Roadmap::InitInstance(layout);
    Roadmap* const newer = Roadmap::Current();
    // The newer ride is already current when the older scene goes. Unloading takes some frames,
    // hence the steps before the check.
    Scenes::UnloadAsync(*Scenes::Find("first ride"));
    Step(3);
    EXPECT_EQ(Roadmap::Current(), newer) << "the older one's end takes nothing from it";
    Scenes::CloseAll();
    EXPECT_EQ(Roadmap::Current(), nullptr);
}

#ifndef __SANITIZE_ADDRESS__
TEST_F(RoadmapTest, SearchingAcrossThirtyCellsTakesUnder50Microseconds) {
    const auto fastest = [&](Cell way) {
        std::chrono::nanoseconds best = std::chrono::seconds(1);
        for (int i = 0; i < 300; ++i) {
            const auto begin = std::chrono::steady_clock::now();
            // With a street every 4 cells and all goals on one, no detour is needed: (16, 14)
            // takes 30 steps and so 31 cells.
            const std::size_t cells = roadmap.FindPath({0, 0}, way).size();
            // The best of 300 runs counts, so an interruption by the system doesn't fail the test.
            best = std::min<std::chrono::nanoseconds>(best, std::chrono::steady_clock::now() - begin);
            EXPECT_EQ(int(cells), way.AbsSum() + 1);
        }
        return double(best.count()) / 1000;
    };
    for (int street = 0; street < 16; street += 4) {
        BuildStreet({0, street}, Cell::DirEast, 16);
        BuildStreet({street, 0}, Cell::DirNorth, 16);
    }
    for (const Cell way : {Cell(30, 0), Cell(16, 14), Cell(28, 28)}) EXPECT_LT(fastest(way), 50) << way.ToString();
}
#endif
