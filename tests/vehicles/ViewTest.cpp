/*
 * Checks what a car leaves to see and hear: parts that come off a wreck, sparks, skid marks and
 * coloured bands. The tests drive a car over the fixture's ground, let time pass and then look for
 * the results, for trails and loose parts in the whole scene, since these are not tied to the
 * place of the car. Small helpers sort the finds by name or by whether a trail is still emitting.
 */
#include "DrivenCar.h"
#include "core/names/Literals.h"
#include "engine/audio/Sounds.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Shape.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/PhysicsTest.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/view/Skid.h"
#include "vehicles/view/WheeledVehicleView.h"

using namespace Vrumble;

namespace {

class VehicleViewTest : public PhysicsTest {
protected:
    VehicleViewTest() { MakeGround(400); }

    static DrivenCar MakeCar() { return DrivenCar(VehicleCatalogue::GetVehicleAsset("Juggernaut").CreateVehicle({})); }
    // Looks straight down from 200 m. Wheels come off in a crash that a camera can see, so call
    // this before the crash.
    static void LookAtAll() {
        auto* camera = SceneObject::Create("camera")->Add<Camera>();
        camera->GetTransform().SetPositionAndRotation({0, 200, 0}, Quaternion::Euler(90, 0, 0));
    }
    static WheeledVehicleView& ViewOf(const DrivenCar& car) {
        // Throws std::bad_cast if the view is of another kind.
        return dynamic_cast<WheeledVehicleView&>(*car.vehicle->View());
    }
    static std::vector<Trail*> Trails(bool emitting) {
        std::vector<Trail*> trails = Scenes::FindAll<Trail>();
        std::erase_if(trails, [&](const Trail* trail) { return trail->IsEmitting() != emitting; });
        return trails;
    }
    static std::vector<Body*> LooseParts(std::string_view name) {
        std::vector<Body*> bodies = Scenes::FindAll<Body>();
        std::erase_if(bodies, [&](const Body* body) { return !body->Name().starts_with(name); });
        return bodies;
    }
    static std::vector<Body*> LooseWheels() { return LooseParts("wheel"); }
};

}  // namespace

TEST_F(VehicleViewTest, WheelsRollAwayFromWrecksThatSomebodySees) {
    const DrivenCar unseen = MakeCar();
    StepSeconds(0.1);
    unseen.vehicle->Crash({});
    EXPECT_TRUE(LooseWheels().empty());
    DestroyNow(&unseen.vehicle->Owner());

    LookAtAll();
    const DrivenCar car = MakeCar();
    car.Drive({1, 0});
    StepSeconds(2);
    const Vector3 place = car.vehicle->GetTransform().Position();
    car.vehicle->Crash({});
    StepSeconds(1.5);
    EXPECT_EQ(LooseParts("ram").size(), 1u);
    ASSERT_EQ(LooseWheels().size(), 4u);
    for (const Body* wheel : LooseWheels()) {
        EXPECT_EQ(wheel->Owner().Layer(), Literals::LAYER::DESTROYED);
        // The wheels keep the car's speed: 1.5 s after the crash they are more than 10 m past the
        // spot where it happened.
        EXPECT_GT(wheel->GetTransform().Position().z, place.z + 10);
        EXPECT_NEAR(wheel->GetTransform().Position().y, 0.44f, 0.3f);
    }
    StepSeconds(9);
    for (const Body* wheel : LooseWheels()) EXPECT_TRUE(wheel->IsResting());
    DestroyNow(&car.vehicle->Owner());
    Step();
    EXPECT_TRUE(LooseWheels().empty());
}

TEST_F(VehicleViewTest, SparksFlyWhereItHitsSomethingAndMetalIsHeard) {
    auto* wall = SceneObject::Create("wall")->Add<BoxCollider>();
    wall->SetSize({20, 4, 1});
    wall->GetTransform().SetPosition({0, 2, 12});
    const DrivenCar car = MakeCar();
    car.Drive({1, 0});
    const auto sparks = [&]() -> const Particles* {
        for (const Particles* particles : car.vehicle->Owner().GetAllInChildren<Particles>())
            if (particles->Name().starts_with("CollisionSparks")) return particles;
        return nullptr;
    };
    // The sparks are made by the hit, so the search is repeated after each step and ends as soon
    // as it finds them.
    for (int i = 0; i < 180 && !sparks(); ++i) Step();
    ASSERT_TRUE(sparks());
    EXPECT_GT(sparks()->Count(), 10);
    // The wall is 1 m thick around z = 12, which puts its near face at 11.5.
    EXPECT_NEAR(sparks()->GetTransform().Position().z, 11.5f, 0.3f);
    EXPECT_TRUE(std::ranges::any_of(
        Sounds::Heard(), [](const HeardSound& sound) { return sound.clip->Name().starts_with("crash_small"); }));
}

TEST_F(VehicleViewTest, SlidingWheelsLeaveMarksThatOutliveTheCar) {
    const DrivenCar car = MakeCar();
    car.Drive({1, 0});
    StepSeconds(1);
    EXPECT_TRUE(Trails(true).empty()) << "straight on";
    // Replaces the forward speed with 15 m/s sideways, so the wheels slide instead of roll.
    car.vehicle->GetBody()->SetVelocity(car.vehicle->GetTransform().Right() * 15);
    Step(3);
    ASSERT_EQ(Trails(true).size(), 2u);
    for (const Trail* trail : Trails(true)) EXPECT_NEAR(trail->GetTransform().Position().y, 0, 0.05f);

    car.vehicle->DisablePhysics();
    car.vehicle->EnablePhysics();
    ViewOf(car).Connect(*car.vehicle->PhysicalModel());
    Step();
    EXPECT_EQ(Scenes::FindAll<Skid>().size(), 2u) << "one pair, however often it is connected";
    DestroyNow(&car.vehicle->Owner());
    StepSeconds(1);
    // The marks stay behind, no longer emitting, and are gone ten seconds after the car.
    EXPECT_FALSE(Trails(false).empty());
    StepSeconds(9);
    EXPECT_TRUE(Trails(false).empty());
}

TEST_F(VehicleViewTest, PaintedWheelsDrawBandsForAWhile) {
    const DrivenCar car = MakeCar();
    car.Drive({1, 0});
    ViewOf(car).SetColorSkid(Color::White(), 5);
    StepSeconds(4);
    // The second call sets the time anew: white would have ended at 5 s, while black lasts from 4
    // to 9. So four bands still draw at 8.5 s and none at 9.5.
    ViewOf(car).SetColorSkid(Color::Black(), 5);
    StepSeconds(4.5);
    ASSERT_EQ(Trails(true).size(), 4u);
    EXPECT_EQ(Trails(true).front()->StartColor(), Color::Black());
    StepSeconds(1);
    EXPECT_TRUE(Trails(true).empty());

    // Bands that have faded are used again.
    const std::size_t made = Scenes::FindAll<Trail>(true).size();
    // The old bands need time to fade before they are free. Equal counts then show that the four
    // new ones were taken from them.
    StepSeconds(11);
    ViewOf(car).SetColorSkid(Color::White(), 1);
    Step();
    EXPECT_EQ(Trails(true).size(), 4u);
    EXPECT_EQ(Scenes::FindAll<Trail>(true).size(), made);
}
