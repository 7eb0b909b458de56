/*
 * Fixes the orders in which cells are visited and the arithmetic that wraps them round: spirals,
 * neighbours, remainders, directions, the 16 by 16 bit matrix and the quadrant of a heading. The
 * cases need neither a scene nor assets and don't depend on each other.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

#include "world/map/BitMatrix16.h"
#include "world/map/CellExtensions.h"
#include "world/map/Quadrant.h"

namespace Vrumble {
namespace {

// Takes temporaries as well as named ranges and keeps the order, which is part of what the cases
// compare.
template <class Cells>
std::vector<Cell> Collect(Cells&& cells) {
    std::vector<Cell> result;
    for (Cell cell : cells) result.push_back(cell);
    return result;
}

TEST(CellTest, SpiralWalksRingByRingClockwise) {
    const Cell start(10, -20);
    std::vector<Cell> steps;
    // Kept relative to the start, which the spiral itself leaves out. Ring 2 begins at (-1, 2),
    // right above the end of ring 1.
    for (Cell cell : SpiralCellIterator(start, 2)) steps.push_back(cell - start);
    EXPECT_EQ(steps, (std::vector<Cell>{{0, 1},  {1, 1},  {1, 0},   {1, -1},  {0, -1},  {-1, -1}, {-1, 0}, {-1, 1},
                                        {-1, 2}, {0, 2},  {1, 2},   {2, 2},   {2, 1},   {2, 0},   {2, -1}, {2, -2},
                                        {1, -2}, {0, -2}, {-1, -2}, {-2, -2}, {-2, -1}, {-2, 0},  {-2, 1}, {-2, 2}}));
    EXPECT_TRUE(Collect(SpiralCellIterator(start, 0)).empty());
    // The square around the start has 2 * 30 + 1 = 61 cells a side, less the start itself.
    EXPECT_EQ(Collect(SpiralCellIterator(start, 30)).size(), 61u * 61 - 1);
}

TEST(CellTest, NeighborsComeInTheirOrders) {
    const Cell cell(-3, 7);
    std::vector<Cell> square;
    for (int col = -2; col <= 2; ++col)
        for (int row = -2; row <= 2; ++row)
            if (col != 0 || row != 0) square.push_back(cell + Cell(col, row));
    EXPECT_EQ(Collect(CellExtensions::GetNeighbors(cell, 2)), square);

    const std::vector<Cell> rays = Collect(CellExtensions::GetNeighbors_Radiance(cell, 2));
    // Eight directions at two distances. At each distance the straight ones come before the
    // diagonal ones, so index 9 is east at distance 2.
    ASSERT_EQ(rays.size(), 16u);
    EXPECT_EQ(rays[4], cell + Cell(1, 1));
    EXPECT_EQ(rays[7], cell + Cell(-1, 1));
    EXPECT_EQ(rays[9], cell + Cell(2, 0));
}

TEST(CellTest, EverythingGoesRoundAlsoBelowZero) {
    // Remainders are never negative here: -17 becomes -17 + 32 = 15.
    EXPECT_EQ(Cell(-1, -17).Clamp16(), Cell(15, 15));
    EXPECT_EQ(Cell::CycleClamp({-1, 12}, {5, 6}), Cell(4, 0));
    EXPECT_EQ(Cell::GetDirection(5), Cell::DirEast);
    EXPECT_EQ(Cell::GetDirection(-3), Cell::DirEast);
    for (int corner = 0; corner < 4; ++corner)
        EXPECT_EQ(Cell::GetDirection(corner).TurnClockwise(), Cell::GetDirection(corner + 1));
    // Division cuts towards zero, so -7 / 2 is -3. Below, an axis divided by 0 gives 0 instead of
    // failing.
    EXPECT_EQ(Cell(7, -7) / 2, Cell(3, -3));
    EXPECT_EQ(Cell(7, -7) / Cell(0, 7), Cell(0, -1));

    BitMatrix16 matrix;
    // Column -1 wraps to 15, and row -11 below to 5, so both mean the same bit.
    matrix.Set({-1, 5}, true);
    EXPECT_TRUE(matrix[Cell(15, -11)]);
    // One signed 16-bit number for each row: bit 15 alone is -32768, in the sixth place for row 5.
    EXPECT_EQ(matrix.GetRawView(), "0, 0, 0, 0, 0, -32768, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0");
    // (31, 21) wraps to (15, 5) as well and clears the bit again.
    matrix.Set({31, 21}, false);
    EXPECT_EQ(matrix.ToString(), "0\n0\n0\n0\n0\n0\n0\n0\n0\n0\n0\n0\n0\n0\n0\n0\n");
}

TEST(CellTest, HeadingBelongsToAQuadrantWhenItIsNearEnough) {
    // The angle may be any number of turns off, and the deviance is inclusive. -80 is 10 degrees
    // from west and passes with 15; 100 is 10 degrees from east and fails with 9.
    const struct {
        float angle, deviance;
        QType quadrant;
    } cases[] = {{-80, 15, QType::West}, {45, 10, QType::None},   {359, 5, QType::North}, {0, 0, QType::North},
                 {450, 1, QType::East},  {-179, 2, QType::South}, {100, 9, QType::None}};
    for (const auto& [angle, deviance, quadrant] : cases)
        EXPECT_EQ(Quadrant::FromEulerAngle(angle, deviance).type, quadrant) << angle;
}

}  // namespace
}  // namespace Vrumble
