#include <cstdio>

#include "Thumbs.h"
#include "engine/scene/SceneObject.h"
#include "ride/RideSceneTest.h"
#include "vehicles/CarStore.h"
#include "vehicles/VehicleCatalogue.h"
#include "vehicles/assets/PlayableArcadeCarAsset.h"
#include "vehicles/registry/VehicleMessages.h"
#include "world/map/MapGenerator.h"

namespace Vrumble {
namespace {

/// Every car in the streets, without police.
class DistrictDriveTest : public RideSceneTest {
protected:
    VehicleController& Begin(const PlayableArcadeCarAsset& asset) {
        Random::Shared() = Random(1);
        Scenes::Load(Literals::SCENE::SURVIVAL.index);
        Step();
        DestroyNow(&Scenes::FindFirst<GameService>()->CurrentCar()->Owner());
        VehicleController& car = VehicleCatalogue::CreatePlayerFromAsset(asset, MapGenerator::SpawnPosition());
        VehicleMessages::RegisterPlayer(car);
        car.Hull().IncreaseArmor(1e6);
        car.Launch();
        return car;
    }
};

/// Somebody who runs into houses all the time gets on all the same, and stays on his wheels.
TEST_F(DistrictDriveTest, EveryCarGetsAlong) {
    constexpr int seconds = 90;
    for (const PlayableArcadeCarAsset* asset : CarStore::Current().GetAssets()) {
        const VehicleController& car = Begin(*asset);
        Thumbs thumbs;
        float way = 0, standing = 0, tilted = 0;
        for (int frame = 0; frame < seconds * 60; ++frame) {
            thumbs.Think();
            Step();
            const float speed = car.PhysicalModel()->GetSpeed();
            way += speed / 60;
            standing += speed < 3 ? 1 / 60.f : 0;
            tilted += car.GetTransform().Up().y < 0.8f ? 1 / 60.f : 0;
        }
        std::printf("%s: %.1f m/s, %.1f s standing, %.1f s tilted\n", asset->ModelName().c_str(), way / seconds,
                    standing, tilted);
        EXPECT_GT(way / seconds, 11) << asset->ModelName();
        EXPECT_LT(standing, 15) << asset->ModelName();
        EXPECT_LT(tilted, 1) << asset->ModelName();
    }
}

}  // namespace
}  // namespace Vrumble
