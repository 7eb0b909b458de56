#include <malloc.h>

#include <algorithm>
#include <ctime>

#include "GameTest.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/registry/VehicleMessages.h"
#include "world/map/InfMapGeneratingProcessor.h"
#include "world/map/MapGenerator.h"

namespace Vrumble {
namespace {

/// Milliseconds that this thread has worked, however busy the machine is.
double WorkedTime() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

double HeldMemory() {
    const auto memory = mallinfo2();
    return double(memory.uordblks + memory.hblkhd);
}

/// In the first location as it is shipped. The parameter is the direction in degrees.
class LongDistrictDriveTest : public GameTest, public ::testing::WithParamInterface<int> {};
INSTANTIATE_TEST_SUITE_P(, LongDistrictDriveTest, ::testing::Range(0, 360, 45));

TEST_P(LongDistrictDriveTest, HourAtTopSpeedNeitherStallsNorFillsTheMemory) {
    float topSpeed = 0;  // m/s
    for (const auto& [name, car] : VehicleCatalogue::PlayableVehicles())
        topSpeed = std::max(topSpeed, car->Stats().engine.maxSpeed);
    const Vector3 way = Quaternion::Euler(0, float(GetParam()), 0) * Vector3(0, 0, topSpeed / 60);
    SceneObject::Create("Generator")->Add<MapGenerator>();
    Step();
    auto& processor = dynamic_cast<InfMapGeneratingProcessor&>(*MapGenerator::Instance()->Processor());
    int built = 0;
    processor.SectorGenerated().Subscribe([&](Sector&) { ++built; }).KeepForever();

    double memory = 0;
    int cells = 0, buildingFrames = 0, slowFrames = 0;
    Vector3 position = MapGenerator::SpawnPosition(), told = position;
    for (int frame = 0; frame <= 3600 * 60; ++frame) {
        if (frame == 60 * 60) {
            memory = HeldMemory();
            cells = processor.GetMap().Count();
        }
        position += way;
        if ((position - told).Length() > float(Map::SectorSize()))
            VehicleMessages::PlayerMoved().Raise(told = position);
        built = 0;
        const double start = WorkedTime();
        Step();
        slowFrames += built > 0 && WorkedTime() - start > 2;
        buildingFrames += built;
        ASSERT_LE(built, 1);
        ASSERT_TRUE(processor.HasSectorAt(Map::Position2Cell(position)));
    }
    EXPECT_LT((HeldMemory() - memory) / (processor.GetMap().Count() - cells), 100);
    // A busy machine holds some up itself. The rarest sector comes more often than that.
    EXPECT_LT(slowFrames, buildingFrames / 1000);
}

}  // namespace
}  // namespace Vrumble
