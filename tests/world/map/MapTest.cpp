/*
 * Pins the arithmetic between world positions and cells 15 units wide, and checks that a map keeps
 * one sector for each cell, whatever the sign of its coordinates.
 */
#include "world/map/Map.h"

#include <gtest/gtest.h>

namespace Vrumble {
namespace {

TEST(MapTest, PositionBelongsToTheNearestCellAndHalvesToTheEvenOne) {
    // 7.5 / 15 is 0.5 and goes down to 0, while 22.5 / 15 is 1.5 and goes up to 2.
    EXPECT_EQ(Map::Position2Cell({7.5f, 3, 7.5f}), Cell(0, 0));
    EXPECT_EQ(Map::Position2Cell({22.5f, 0, -22.5f}), Cell(2, -2));
    EXPECT_EQ(Map::Position2Cell({-7.6f, 0, 0}), Cell(-1, 0));
    EXPECT_EQ(Map::Cell2Position({-2, 3}), Vector3(-30, 0, 45));
    EXPECT_EQ(Map::LocalPosAtCell({-31, 2, 46}), Vector3(-1, 2, 1));
}

TEST(MapTest, CellsInAllQuartersKeepTheirOwnSector) {
    Map map;
    EXPECT_TRUE(map[Cell(5, -5)].IsEmpty());
    // Far first, so that later ones come before it.
    const Cell cells[] = {{700, 700}, {0, 0}, {-1, -1}, {-1, 0}, {0, -1}, {0, -3}, {3, 700}};
    for (Cell cell : cells) map.Set(cell, {cell.ToString(), cell.col});
    for (Cell cell : cells) EXPECT_EQ(map[cell], SectorInfo(cell.ToString(), cell.col));
    EXPECT_TRUE(map[Cell(4, 700)].IsEmpty());
    map.Set({0, 0}, {std::string("another"), 2});
    EXPECT_EQ(map[Cell(0, 0)].id.Name(), "another");
    // The second Set on (0, 0) replaced a sector and added none.
    EXPECT_EQ(map.Count(), 7);
    EXPECT_EQ(map.GetNeighbourSectors({0, 0})[2].id.Name(), "(0, -1)");
}

}  // namespace
}  // namespace Vrumble
