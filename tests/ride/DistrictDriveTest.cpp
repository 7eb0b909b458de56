/*
 * Drives each car of the store through two districts for a simulated minute, with Thumbs at the
 * controls, and adds up the way made and the time spent almost still or tilted. Begin() loads the
 * scene afresh for each pair of car and district, swaps the scene's car for the one under test and
 * launches it directly, without a Go.
 */
#include "Thumbs.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"
#include "ride/PlayerCar.h"
#include "ride/RideSceneTest.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/registry/VehicleMessages.h"
#include "world/locations/Location.h"
#include "world/map/MapGenerator.h"

namespace Vrumble {
namespace {

/// Every car in the streets, without police.
class DistrictDriveTest : public RideSceneTest {
protected:
    VehicleController& Begin(const PlayableArcadeCarAsset& asset, const std::string& location) {
        // Seeded before the scene loads, so each pair starts from the same random state whatever
        // ran before it.
        Random::Shared() = Random(1);
        Profile::SetCurrentLocation(*Assets::Load<Location>("Locations/" + location));
        Scenes::Load(Literals::SCENE::SURVIVAL.index);
        Step();
        DestroyNow(&Scenes::FindFirst<GameService>()->CurrentCar()->Owner());
        VehicleController& car = PlayerCar::CreatePlayerFromAsset(asset, MapGenerator::SpawnPosition());
        VehicleMessages::RegisterPlayer(car);
        // A minute of collisions must not wreck the car, since a wreck would count as standing
        // still.
        car.Hull().IncreaseArmor(1e6);
        car.Launch();
        return car;
    }
};

/// Somebody who runs into houses all the time gets on all the same, and stays on his wheels.
TEST_F(DistrictDriveTest, EveryCarGetsAlong) {
    constexpr int Seconds = 60;
    for (const std::string location : {"Downtown", "Suburb"}) {
        for (const PlayableArcadeCarAsset* asset : CarStore::Current().GetAssets()) {
            SCOPED_TRACE(asset->ModelName() + " in " + location);
            const VehicleController& car = Begin(*asset, location);
            Thumbs thumbs;
            float way = 0, standing = 0, tilted = 0;
            for (int frame = 0; frame < Seconds * 60; ++frame) {
                thumbs.Think();
                Step();
                const float speed = car.PhysicalModel()->GetSpeed();
                // A frame lasts 1/60 s: a speed of 12 adds 0.2 per frame, which is 720 in 3600
                // frames and again 12 on average.
                way += speed / 60;
                standing += speed < 3 ? 1 / 60.f : 0;
                // The y of the up vector is the cosine of the tilt, so 0.8 is a lean of about 37
                // degrees.
                tilted += car.GetTransform().Up().y < 0.8f ? 1 / 60.f : 0;
            }
            EXPECT_GT(way / Seconds, 12);
            EXPECT_LT(standing, 8);
            EXPECT_LT(tilted, 2);
        }
    }
}

}  // namespace
}  // namespace Vrumble
