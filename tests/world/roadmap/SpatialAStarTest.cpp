/*
 * Lets the search find its way over a small grid whose digits spell out the expected route, then
 * tries a blocked way, a way that ends where it starts and a field with a hole in it.
 */
#include "world/roadmap/spatial/SpatialAStar.h"

#include <gmock/gmock.h>

#include <array>
#include <string>

namespace Vrumble {
namespace {

struct Tile final : IPathNode<std::string> {
    char mark = ' ';
    bool IsWalkable(const std::string& walls) const override { return walls.find(mark) == std::string::npos; }
};

TEST(SpatialAStarTest, FindsTheShortestWayAroundWalls) {
    // Each string is one column, so 2 lies at {2, 0} and 3 at {3, 1}: the expected way needs
    // diagonal steps.
    const std::array<std::string, 4> columns{"0#6", "1#5", "2#4", ".3."};
    std::array<std::array<Tile, 3>, 4> tiles;
    SpatialAStar<Tile, std::string>::Field field(4);
    for (int col = 0; col < 4; ++col)
        for (int row = 0; row < 3; ++row) {
            tiles[col][row].mark = columns[col][row];
            field[col].push_back(&tiles[col][row]);
        }
    const SpatialAStar<Tile, std::string> search(field);
    std::string way;
    for (const Tile* tile : search.Search({0, 0}, {0, 2}, "#")) way += tile->mark;
    EXPECT_EQ(way, "0123456");
    // Without 3 the two halves no longer touch.
    EXPECT_TRUE(search.Search({0, 0}, {0, 2}, "#3").empty());
    EXPECT_EQ(search.Search({0, 0}, {0, 0}, "#").size(), 1u);

    field[2][2] = nullptr;
    EXPECT_THROW((SpatialAStar<Tile, std::string>(field)), MissingArgumentError);
}

}  // namespace
}  // namespace Vrumble
