/*
 * Checks walkers that are built as vehicles from one random asset: that body and looks are chosen
 * together, and that one of them can be driven, killed and burst. The second test needs a rider
 * before the launch, as the input comes from there.
 */
#include <set>

#include "carlogic/Rider.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Shape.h"
#include "engine/physics/Body.h"
#include "engine/physics/PhysicsTest.h"
#include "ride/police/PhysicalEntityAsset.h"
#include "vehicles/VehicleController.h"

using namespace Vrumble;

class PhysicalEntityTest : public PhysicsTest {
protected:
    PhysicalEntityTest() { MakeGround(400); }

    const RandomPhysicalEntityAsset& zombies = *Assets::Load<RandomPhysicalEntityAsset>("Cars/Zombies/Zombie");
};

TEST_F(PhysicalEntityTest, EachLooksLikeTheBodyThatItHas) {
    std::set<std::pair<float, std::string>> kinds;
    for (int i = 0; i < 30; ++i) {
        const VehicleController& zombie = zombies.CreateVehicle({.place = Vector3(float(3 * i), 0, 0)});
        // The set keeps different pairs alone, so thirty draws must shrink to two; a Sleeper of
        // 140 would make a third.
        kinds.emplace(zombie.GetBody()->Mass(), zombie.View()->SkinName());
    }
    EXPECT_EQ(kinds, (std::set<std::pair<float, std::string>>{{80, "Sleeper"}, {140, "Glutton"}}));
}

TEST_F(PhysicalEntityTest, WalksWhereItIsDrivenAndBurstsBeforeWitnesses) {
    VehicleController& zombie = zombies.CreateVehicle({.place = Vector3(0, 0.1f, 0)});
    RiderExtensions::CreateRider(zombie, [] { return DrivingInput{1, 0}; });
    zombie.Launch();
    StepSeconds(2);
    EXPECT_NEAR(zombie.GetTransform().Position().z, 10, 0.5f);
    EXPECT_NEAR(zombie.GetTransform().Up().y, 1, 1e-3);

    auto* camera = SceneObject::Create("camera")->Add<Camera>();
    camera->GetTransform().SetPositionAndRotation({0, 50, 10}, Quaternion::Euler(90, 0, 0));
    // The camera above looks straight down at the spot where the walker has arrived, so the death
    // happens in view.
    EXPECT_TRUE(zombie.TakeDamage({.amount = 1000}).isFatal);
    EXPECT_FALSE(zombie.Owner().GetInChildren<Shape>()) << "what is left of it flies about";
}
