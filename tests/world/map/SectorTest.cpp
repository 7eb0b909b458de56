/*
 * Checks how sectors fit together, from single borders up to a whole layout. Sectors and layouts
 * are written as asset files and loaded back, so their parsing is tested along with the geometry.
 * Four borders, listed north, east, south, west, give a shape and a corner, which counts clockwise
 * quarter turns. The same pair says what a layout needs at a cell.
 */
#include "world/map/Sector.h"

#include <gmock/gmock.h>

#include "DistrictTest.h"
#include "engine/base/Error.h"
#include "world/map/MapPreset16.h"
#include "world/map/matching/SectorJunction.h"

namespace Vrumble {
namespace {

using enum Border;

class SectorTest : public DistrictTest {};

// ExceptiveRoad meets Road but not its own kind, and Exceptive stands to None in the same way.
// Each pair is asked both ways round, since the answer must not depend on the side that asks.
TEST_F(SectorTest, BordersMeetWhatTheyShare) {
    const struct {
        Border a, b;
        bool connectable;
    } cases[] = {{Road, Road, true},      {Road, ExceptiveRoad, true},  {ExceptiveRoad, ExceptiveRoad, false},
                 {Road, Building, false}, {Building, Any, true},        {None, None, false},
                 {None, Exceptive, true}, {Exceptive, Exceptive, false}};
    for (const auto& [a, b, connectable] : cases) {
        EXPECT_EQ(BorderExtensions::IsConnectable(a, b), connectable) << int(a) << " " << int(b);
        EXPECT_EQ(BorderExtensions::IsConnectable(b, a), connectable) << int(b) << " " << int(a);
    }
}

// TJunction is RRRB at corner 0; one quarter turn moves its closed side from west to north, which
// gives BRRR at 1. A straight road looks the same after half a turn, so BRBR would fit 1 as well
// as 3, and 3 is the value expected.
TEST_F(SectorTest, BordersMakeTheShape) {
    const struct {
        const char* borders;
        SectorType type;
        int corner;
    } cases[] = {
        {"RBRB", SectorType::Road, 0},      {"BRBR", SectorType::Road, 3},      {"RRBB", SectorType::Corner, 0},
        {"RBBR", SectorType::Corner, 3},    {"BBRB", SectorType::DeadEnd, 2},   {"RRRB", SectorType::TJunction, 0},
        {"BRRR", SectorType::TJunction, 1}, {"RRRR", SectorType::CrossRoad, 0}, {"BBBB", SectorType::BBBB, 0},
        {"-BBB", SectorType::NBBB, 0},      {"B--B", SectorType::NNBB, 1},      {"B-B-", SectorType::NBNB, 3},
        {"--B-", SectorType::NNNB, 3},      {"----", SectorType::NNNN, 0}};
    for (const auto& [borders, type, corner] : cases) WriteSector(borders, borders);
    for (const auto& [borders, type, corner] : cases) {
        const auto* sector = Assets::Load<Sector>(std::string("Prefabs/Sectors/") + borders);
        EXPECT_EQ(sector->Info().ToString(), ConnectableInfo(type, corner).ToString()) << borders;
    }
}

TEST_F(SectorTest, TemplateTurnsToFitTheNeighboursThatStandAlready) {
    WriteSector("Road", "RBRB");
    WriteSector("Corner", "RRBB");
    Sector* const road = Assets::Load<Sector>("Prefabs/Sectors/Road");
    Sector* const corner = Assets::Load<Sector>("Prefabs/Sectors/Corner");
    const std::unordered_map<SectorId, Handle<Sector>> templates{{road->Name(), road}, {corner->Name(), corner}};
    const SectorInfo alongNorth{road->Name(), 0}, alongEast{road->Name(), 1};
    // An empty neighbour demands nothing. In the last case the northern road runs west to east and
    // the eastern one north to south, so both show a closed side and the corner has to open south
    // and west: turn 2.
    const struct {
        std::array<SectorInfo, 4> neighbours;
        std::optional<int> turn;  ///< of the corner
    } cases[] = {{{alongNorth, alongEast}, 0},
                 {{SectorInfo(), alongEast, alongNorth}, 1},
                 {{alongNorth, {}, {}, alongEast}, 3},
                 {{alongEast, alongNorth}, 2}};
    for (const auto& [neighbours, turn] : cases) {
        SectorJunction junction;
        junction.InitData(neighbours, templates);
        const std::optional<int> found = corner->GetCorner(junction);
        ASSERT_TRUE(found) << junction.ToString();
        EXPECT_EQ(Cell::ClampCorner(*found), *turn) << junction.ToString();
    }
    EXPECT_FALSE(road->GetCorner(SectorJunction::FromTwoBorders(Road, Road)));
}

TEST_F(SectorTest, LayoutIsDrawnNorthUpAndRepeats) {
    // Ten empty rows, the first of them at y = 15, so the full street that follows lies at y = 5
    // and the last row at y = 0.
    const std::string rest = R"("................", "................", "................", "................",
        "................", "................", "................", "................", "................",
        "................")";
    WriteSector("Start", "BRBR");
    Write("Layout",
          R"({"type": "MapPreset16", "startCell": [2, 5], "startSector": "@Prefabs/Sectors/Start", "roads": [)" + rest +
              R"(, "################", "...#............", "...#............", "...#............",
        "................", "#..............."]})");
    // All sixteen rows are there, so the short one is the only reason to refuse the layout.
    Write("Broken", R"({"type": "MapPreset16", "roads": [)" + rest +
                        R"(, "#", "................", "................", "................", "................",
        "................"]})");
    const auto& layout = *Assets::Load<MapPreset>("Layout");

    EXPECT_EQ(layout.StartCell(), Cell(2, 5));
    EXPECT_EQ(layout.StartSector()->Type(), SectorType::Road);
    for (Cell cell : {Cell(0, 0), Cell(16, 0), Cell(-16, 32), Cell(0, -16)}) EXPECT_TRUE(layout.IsRoad(cell));
    // A road cell opens towards its road neighbours, and (0, 0), which has none, is Unknown. For
    // other cells the sides facing a road are None: (2, 4) has road to the north and east, hence
    // NNBB at 0. The offset added below is a whole number of repeats.
    const struct {
        Cell cell;
        ConnectableInfo needed;
    } cases[] = {{{0, 5}, {SectorType::Road, 3}},    {{3, 5}, {SectorType::TJunction, 1}},
                 {{3, 2}, {SectorType::DeadEnd, 0}}, {{8, 4}, {SectorType::NBBB, 0}},
                 {{8, 6}, {SectorType::NBBB, 2}},    {{2, 4}, {SectorType::NNBB, 0}},
                 {{0, 0}, {SectorType::Unknown, 0}}, {{8, 10}, {SectorType::BBBB, 0}}};
    for (const auto& [cell, needed] : cases)
        EXPECT_EQ(layout.GetCellInfo(cell + Cell(16, -32)).ToString(), needed.ToString()) << cell.ToString();

    try {
        Assets::Load<MapPreset>("Broken");
        ADD_FAILURE() << "a line that is too short was accepted";
    } catch (const DataError& error) {
        EXPECT_THAT(error.what(), ::testing::HasSubstr("Broken.json"));
    }
}

}  // namespace
}  // namespace Vrumble
