/*
 * Moves the player's reported position in a straight line for an hour of game time, at the speed
 * of the fastest playable car, and limits what the endless district may cost. There is no car;
 * PlayerMoved messages alone drive the generator. DriveAnHour makes the drive and notes the cost
 * of frames that built a sector, and CostMeter::Check judges those notes.
 */
#include <algorithm>
#include <string>

#include "CostMeter.h"
#include "GameTest.h"
#include "HeldMemory.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/registry/VehicleMessages.h"
#include "world/map/InfMapGeneratingProcessor.h"
#include "world/map/MapGenerator.h"

namespace Vrumble {
namespace {

/// In the first location as it is shipped. The parameter is the direction in degrees.
class LongDistrictDriveTest : public GameTest, public ::testing::WithParamInterface<int> {
protected:
    void DriveAnHour(CostMeter& meter);
};
INSTANTIATE_TEST_SUITE_P(, LongDistrictDriveTest, ::testing::Range(0, 360, 45));

void LongDistrictDriveTest::DriveAnHour(CostMeter& meter) {
    // Seeded with the direction before the generator exists, so a drive in the same direction
    // meets the same random choices.
    Random::Shared() = Random(std::uint64_t(GetParam()));
    float topSpeed = 0;  // m/s
    for (const auto& [name, car] : VehicleCatalogue::PlayableVehicles())
        topSpeed = std::max(topSpeed, car->Stats().engine.maxSpeed);
    // The way of one frame at 60 frames a second; at 60 m/s it would be 1 m.
    const Vector3 way = Quaternion::Euler(0, float(GetParam()), 0) * Vector3(0, 0, topSpeed / 60);
    SceneObject::Create("Generator")->Add<MapGenerator>();
    Step();
    auto& processor = dynamic_cast<InfMapGeneratingProcessor&>(*MapGenerator::Instance()->Processor());
    int built = 0;
    std::string name;
    processor.SectorGenerated().Subscribe([&](Sector& sector) { ++built, name = sector.Name(); }).KeepForever();

    double memory = 0;
    int cells = 0;
    Vector3 position = MapGenerator::SpawnPosition(), told = position;
    for (int frame = 0; frame <= 3600 * 60; ++frame) {
        // The first minute is left out of the memory count, so what the start of the ride takes
        // isn't held against the growth.
        if (frame == 60 * 60) {
            memory = HeldMemory();
            cells = processor.GetMap().Count();
        }
        position += way;
        if ((position - told).Length() > float(Map::SectorSize()))
            VehicleMessages::PlayerMoved().Raise(told = position);
        // Reset before the step, so afterwards it holds what this frame alone has built.
        built = 0;
        const double cost = CostMeter::Of([&] { Step(); });
        if (built > 0) meter.Note(name + " in frame " + std::to_string(frame), cost, 2);
        // A failed ASSERT returns from the function at once, which is why DriveAnHour has to be
        // void.
        ASSERT_LE(built, 1);
        ASSERT_TRUE(processor.HasSectorAt(Map::Position2Cell(position)));
    }
    // The map remembers its cells and may grow. The growth is divided by the cells added since the
    // first minute, so anything else that piles up would raise the share.
    EXPECT_LT((HeldMemory() - memory) / (processor.GetMap().Count() - cells), 100);
}

TEST_P(LongDistrictDriveTest, HourAtTopSpeedNeitherStallsNorFillsTheMemory) {
    // Now and then a table of the map doubles. The rarest sector comes more often than that.
    constexpr double SlowShare = 0.001;
    CostMeter::Check([this](CostMeter& meter) { DriveAnHour(meter); }, SlowShare);
}

}  // namespace
}  // namespace Vrumble
