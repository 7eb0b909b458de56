#include "ride/police/SpawnPlaces.h"

#include "engine/assets/Assets.h"
#include "ride/RideSceneTest.h"
#include "world/locations/Location.h"
#include "world/map/MapGenerator.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {
namespace {

class SpawnPlacesTest : public RideSceneTest {};

/// Half of the suburb is gardens, where a car would stand in a pool or behind a hedge.
TEST_F(SpawnPlacesTest, PoliceComeOnRoadsWhereverThePlayerIs) {
    Profile::SetCurrentLocation(*Assets::Load<Location>("Locations/Suburb"));
    Scenes::Load(Literals::SCENE::SURVIVAL.index);
    Step();
    int found = 0;
    for (const Cell cell : Map::GetCellsAround(Map::Position2Cell(MapGenerator::SpawnPosition()), 2)) {
        const Vector3 player = Map::Cell2Position(cell);
        for (const Cell direction : Cell::AllDirections) {
            const auto place = SpawnPlaces::FindNear(player + Map::Cell2Position(direction) * 2, player, 0);
            if (!place) continue;
            ++found;
            EXPECT_TRUE(Roadmap::Current()->IsRoad(Map::Position2Cell(*place)))
                << MapGenerator::TryGetSectorName(*place);
        }
    }
    EXPECT_GT(found, 40);
}

}  // namespace
}  // namespace Vrumble
