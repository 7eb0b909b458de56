/*
 * Lets MapGenerator build a small written town and checks which sectors stand around the player,
 * how they are turned, when they come and go, and what is left after a failure or the end of a
 * ride. Cases write the district first, then create the generator and step once, which builds the
 * first 5 by 5 sectors. After that they report moves through PlayerMoved and step on, since the
 * changes are spread over the following frames.
 */
#include "world/map/MapGenerator.h"

#include <gmock/gmock.h>

#include "DistrictTest.h"
#include "engine/platform/Console.h"
#include "vehicles/registry/VehicleMessages.h"
#include "world/map/CellExtensions.h"
#include "world/map/InfMapGeneratingProcessor.h"
#include "world/map/MapPreset.h"

namespace Vrumble {
namespace {

class MapGeneratorTest : public DistrictTest {
protected:
    /// Two sectors of each shape; the second is turned in the template already, and lighter.
    void WriteDistrict(const std::string& without = "") {
        const std::vector<std::pair<std::string, std::string>> shapes = {
            {"RBRB", "BRBR"}, {"RRBB", "BRRB"}, {"RRRB", "BRRR"}, {"RRRR", "RRRR"}, {"RBBB", "BBRB"}, {"BBBB", "BBBB"},
            {"-BBB", "BB-B"}, {"--BB", "-BB-"}, {"---B", "-B--"}, {"-B-B", "B-B-"}, {"----", "----"}};
        for (const auto& [borders, turned] : shapes) {
            // Leaves out both templates of the shape, as the turned one could stand in for the
            // first.
            if (borders == without) continue;
            WriteSector("Town/" + borders, borders);
            // Shapes such as "RRRR" look the same when turned; the suffix keeps the second file
            // from overwriting the first.
            WriteSector("Town/" + turned + " light", turned, R"(, "weight": 0.5)");
        }
        // Lies outside the Town folder and is named by the layout as its start sector.
        WriteSector("Start", "BRBR");
        // The first string is row 15 and the last is row 0. The full road is the fourteenth and so
        // row 2: the start cell (1, 2) lies on it, with road to the east and west as the borders
        // of Start say.
        Write("Layout",
              R"({"type": "MapPreset16", "startCell": [1, 2], "startSector": "@Prefabs/Sectors/Start", "roads": [
            "....#......#....", "....#......#....", "....#......#....", "....########....",
            "....#...........", "....#...........", "#####...........", "....#...##......",
            "....#...##......", "....#......#....", "....#......#....", "....#......#....",
            "....#......#....", "################", "....#......#....", "....#......#...."]})");
        Write("Town", R"({"type": "GeneratableLocation", "data": {"folderName": "Town", "sectorSize": 20,
            "presets": ["@Layout"]}})");
        Write("Settings/LocationsSettings", R"({"type": "LocationsSettings", "locations": ["@Town"]})");
    }

    InfMapGeneratingProcessor& Start() {
        // The processor doesn't exist until the generator has had its first step, so Processor()
        // must not be asked earlier.
        SceneObject::Create("Generator")->Add<MapGenerator>();
        Step();
        return Processor();
    }
    static InfMapGeneratingProcessor& Processor() {
        return dynamic_cast<InfMapGeneratingProcessor&>(*MapGenerator::Instance()->Processor());
    }

    /// As the player's car is noticed, and until nothing is left to do.
    void MoveTo(Cell cell) {
        // At one sector a frame, 60 frames are more than enough for the 25 that a far jump needs.
        VehicleMessages::PlayerMoved().Raise(Map::Cell2Position(cell));
        Step(60);
    }
};

/// What the roads of a layout ask for is what stands there, whichever way its template was built.
void ExpectFits(const Sector& sector, Cell cell, const MapPreset& layout) {
    for (int side = 0; side < 4; ++side) {
        // Turns the template's side into the direction it faces now: in a sector turned by 90
        // degrees, the north side looks east and is compared with the eastern neighbour.
        const Vector3 way = sector.GetTransform().Rotation() * CellExtensions::Position(Cell::GetDirection(side));
        const Cell neighbour = cell + Map::Position2Cell(way);
        // Next to a road cell, a road cell needs a road border and any other cell an open one.
        // Next to a cell without road, the border is a building in both cases.
        const Border facing =
            layout.IsRoad(neighbour) ? layout.IsRoad(cell) ? Border::Road : Border::None : Border::Building;
        EXPECT_EQ(sector.Borders().GetBorder(side), facing) << sector.Name() << ", side " << side;
    }
}

TEST_F(MapGeneratorTest, RideStartsAmongSectorsThatFitTheRoads) {
    WriteDistrict();
    const InfMapGeneratingProcessor& processor = Start();
    // The start cell (1, 2) times the sector size of 20.
    EXPECT_EQ(MapGenerator::SpawnPosition(), Vector3(20, 0, 40));
    EXPECT_EQ(MapGenerator::TryGetSectorName({21, 0, 39}), "Start");
    // Column 32 is column 0 of the layout again, but no sector stands that far out.
    EXPECT_EQ(MapGenerator::TryGetSectorName({32 * 20, 0, 0}), "");
    EXPECT_EQ(processor.SectorCount(), 25);
    // 61 * 61 cells: the map is planned 30 cells ahead in each direction, much further than the
    // two for which sectors stand.
    EXPECT_EQ(processor.GetMap().Count(), 3721);

    const auto& layout = *Assets::Load<MapPreset>("Layout");
    // (-5, -8) lies below zero, where the layout repeats: it is cell (11, 8) of the layout.
    for (Cell center : {Cell(1, 2), Cell(4, 2), Cell(8, 8), Cell(11, 12), Cell(-5, -8)}) {
        MoveTo(center);
        for (int col = -2; col <= 2; ++col)
            for (int row = -2; row <= 2; ++row) {
                const Cell cell = center + Cell(col, row);
                const Sector* sector = processor.GetSectorAt(cell);
                ASSERT_TRUE(sector) << cell.ToString();
                EXPECT_EQ(sector->GetTransform().Position(), Map::Cell2Position(cell));
                ExpectFits(*sector, cell, layout);
            }
    }
}

TEST_F(MapGeneratorTest, SectorsComeAndGoOneInAFrameAndComeBackAsTheyWere) {
    WriteDistrict();
    const InfMapGeneratingProcessor& processor = Start();
    std::map<std::string, Quaternion> before;
    // Equal names would overwrite each other here, so the count of 25 also shows that the names
    // differ.
    for (const Transform* sector : MapGenerator::Instance()->GetTransform().Children())
        before[sector->Name()] = sector->Rotation();
    ASSERT_EQ(before.size(), 25u);

    // There and back along a road; each fifth move takes away what is far.
    const Cell start(1, 2);
    for (int way : {1, -1}) {
        for (int i = 1; i <= 10; ++i) {
            // On the way out the columns are 2 to 11, on the way back 10 to 1, so the drive ends
            // where it began.
            VehicleMessages::PlayerMoved().Raise(Map::Cell2Position(start + Cell(way > 0 ? i : 10 - i, 0)));
            for (int frame = 0; frame < 30; ++frame) {
                const int count = processor.SectorCount();
                // The children are counted besides the sectors, as an object could stay behind
                // after its sector has left the map.
                const auto objects = MapGenerator::Instance()->GetTransform().Children().size();
                Step();
                EXPECT_LE(std::abs(processor.SectorCount() - count), 1);
                EXPECT_LE(std::abs(int(MapGenerator::Instance()->GetTransform().Children().size()) - int(objects)), 1);
            }
        }
        EXPECT_EQ(processor.SectorCount(), 25);
        // At the far end the first sector must be gone; otherwise its return would prove nothing.
        EXPECT_EQ(processor.HasSectorAt(start), way < 0);
    }
    std::map<std::string, Quaternion> after;
    for (const Transform* sector : MapGenerator::Instance()->GetTransform().Children())
        after[sector->Name()] = sector->Rotation();
    // The same templates with the same turns: the choice for a cell outlasts its sector.
    EXPECT_EQ(after, before);
}

TEST_F(MapGeneratorTest, SectorThatIsAboutToGoStaysWhenThePlayerTurnsBack) {
    WriteDistrict();
    const InfMapGeneratingProcessor& processor = Start();
    // The handle becomes empty when the sector is destroyed, which the last check relies on.
    const Handle<Sector> home = processor.GetSectorAt({1, 2});
    bool isGone = false;
    home->Degenerating().Subscribe([&] { isGone = true; }).KeepForever();
    const auto move = [](Cell cell) { VehicleMessages::PlayerMoved().Raise(Map::Cell2Position(cell)); };
    // No frame passes between these moves, so the removal that the fifth one asks for is still
    // waiting when the player is back.
    for (int i = 1; i <= 5; ++i) move({1 + i, 2});
    move({1, 2});
    Step(60);
    EXPECT_EQ(processor.GetSectorAt({1, 2}), home);
    EXPECT_FALSE(isGone);

    // The same distance without turning back: now the removal is carried out.
    for (int i = 1; i <= 5; ++i) move({1, 2 + i});
    Step(60);
    EXPECT_TRUE(isGone);
    EXPECT_FALSE(home);
}

TEST_F(MapGeneratorTest, FailureAtOneSectorLeavesNoHole) {
    WriteDistrict();
    InfMapGeneratingProcessor& processor = Start();
    // Subscribed after the start, so it hits the 15 new sectors of columns 4 to 6. They have to
    // stand although a listener throws for each of them.
    processor.SectorGenerated().Subscribe([](Sector&) { throw std::runtime_error("no lamps"); }).KeepForever();
    MoveTo({4, 2});
    for (Cell cell : Map::GetCellsAround({4, 2}, 2)) EXPECT_TRUE(processor.HasSectorAt(cell)) << cell.ToString();
}

TEST_F(MapGeneratorTest, DistrictEndsWithItsRide) {
    WriteDistrict();
    // The second round shows that a new ride starts afresh after the first.
    for (int ride = 0; ride < 2; ++ride) {
        EXPECT_EQ(Start().SectorCount(), 25);
        VehicleMessages::PlayerMoved().Raise(Map::Cell2Position({3, 2}));
        // The move asks for ten new sectors, and three frames build three at most, so the ride
        // ends in the middle of the work.
        Step(3);
        Destroy(&MapGenerator::Instance()->Owner());
        Step();
        EXPECT_FALSE(MapGenerator::Instance());
        EXPECT_EQ(MapGenerator::SpawnPosition(), Vector3());
        EXPECT_EQ(MapGenerator::TryGetSectorName({20, 0, 40}), "");
        // With no generator left, a late message must have no effect.
        VehicleMessages::PlayerMoved().Raise(Map::Cell2Position({9, 2}));
        Step(3);
    }
}

TEST_F(MapGeneratorTest, SectorsMadeInAdvanceAreUsedFirst) {
    WriteDistrict();
    // Replaces the Town that WriteDistrict wrote, which works because nothing has been loaded yet.
    Write("Town", R"({"type": "GeneratableLocation", "data": {"folderName": "Town", "sectorSize": 20,
        "presets": ["@Layout"]}, "useCustomConfig": true, "customConfig": {"pregenRadius": 3, "pregenMode": "PregenSectors"}})");
    const InfMapGeneratingProcessor& processor = Start();
    const Transform* hidden = nullptr;
    for (const SceneObject* object : Scenes::Active()->Roots())
        if (object->Name() == "Disabled Sectors") hidden = &object->GetTransform();
    ASSERT_TRUE(hidden);
    // Radius 3 gives 7 * 7 - 1 = 48 sectors in advance, and the first 5 * 5 - 1 = 24 places use
    // theirs up. The start cell has its own sector and counts in neither.
    EXPECT_EQ(hidden->Children().size(), 48u - 24u);
    for (Cell cell : SpiralCellIterator({1, 2}, 2)) {
        const Sector* sector = processor.GetSectorAt(cell);
        // The sectors were kept inactive until now and have to be switched on when they are
        // placed.
        ASSERT_TRUE(sector && sector->IsActive()) << cell.ToString();
        EXPECT_EQ(sector->GetTransform().Position(), Map::Cell2Position(cell));
        ExpectFits(*sector, cell, *Assets::Load<MapPreset>("Layout"));
    }
}

TEST_F(MapGeneratorTest, MissingShapeIsToldWhenTheRideLoads) {
    WriteDistrict("--BB");
    std::string told;
    // Has to listen before the generator exists, since the message is written during its first
    // step.
    Console::Written().Subscribe([&](const Console::Message& message) { told += message.text; }).KeepForever();
    SceneObject::Create("Generator")->Add<MapGenerator>();
    Step();
    EXPECT_THAT(told, ::testing::HasSubstr("No sector template of type <color=red>NNBB</color>"));
    EXPECT_FALSE(MapGenerator::Instance()->Processor());
    // A ride without a processor still gets the player's moves and has to bear them.
    VehicleMessages::PlayerMoved().Raise({});
    Step(3);
}

}  // namespace
}  // namespace Vrumble
