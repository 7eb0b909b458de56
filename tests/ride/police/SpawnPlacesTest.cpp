/*
 * Asks SpawnPlaces for a place near a wanted point and checks where it lies, in the real survival
 * scene of two locations. The location has to be set in the profile before the scene is loaded. In
 * the arena a place must exist in every direction; in the suburb there may be none, but each one
 * found must be on a road.
 */
#include "ride/police/SpawnPlaces.h"

#include "engine/assets/Assets.h"
#include "ride/RideSceneTest.h"
#include "world/locations/Location.h"
#include "world/map/MapGenerator.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {
namespace {

class SpawnPlacesTest : public RideSceneTest {};

TEST_F(SpawnPlacesTest, PoliceStartInsideTheArenaAndNotStraightAhead) {
    Profile::SetCurrentLocation(*Assets::Load<Location>("Locations/Arena"));
    Scenes::Load(Literals::SCENE::SURVIVAL.index);
    Step();
    // The arena lies around the world's origin, so this heading looks from the player to its
    // middle.
    const Vector3 player = MapGenerator::SpawnPosition(), heading = -player.Normalized();
    for (float angle = 0; angle < 360; angle += 20) {
        const Vector3 wanted = player + Quaternion::Euler(0, angle, 0) * heading * 32;
        const auto place = SpawnPlaces::FindNear(wanted, player, 0, {heading, 15});
        ASSERT_TRUE(place) << angle;
        EXPECT_LT(place->Length(), 37) << angle;
        // The cosine of 15 degrees is 0.966, so places within the cone given to FindNear fail,
        // with a small margin for rounding.
        EXPECT_LT(Dot((*place - player).Normalized(), heading), 0.967f) << angle;
    }
}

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
    // Directions without a place are skipped above, so this keeps the test from passing because
    // hardly any were found.
    EXPECT_GT(found, 40);
}

}  // namespace
}  // namespace Vrumble
