/*
 * Puts AI riders on cars over flat ground and checks how soon, how fast and with which heading
 * they go for a target. The fixture owns the target and a provider that hands out its address, so
 * moving the target also redirects cars that are already running. Chase places the target and
 * launches a car; TimeToReach then steps the simulation until the car is near or the time is up.
 * Other tests ask a driver or a provider directly, without a running car.
 */
#include "carlogic/ai/ChasingDriver.h"
#include "carlogic/ai/FakerTargetProvider.h"
#include "carlogic/ai/SimpleAIDemeanor.h"
#include "carlogic/ai/SimpleTargetProvider.h"
#include "core/graphics/RideCamera.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/PhysicsTest.h"
#include "vehicles/DrivenCar.h"
#include "world/map/MapPreset.h"
#include "world/roadmap/Roadmap.h"

using namespace Vrumble;

namespace {

// A map of one cell. A lookup answers false whatever the cell, and Set drops what it is given, so
// no road can ever appear on it.
struct NoRoads final : MapPreset {
    REFLECT_CLASS(NoRoads, BASES(MapPreset))
    bool operator[](Cell) const override { return false; }
    void Set(Cell, bool) override {}
    Cell Size() const override { return {1, 1}; }
};

/// Somebody stands somewhere, and a car is after him.
class ChaseTest : public PhysicsTest {
protected:
    ChaseTest() {
        Physics::SetLayers(LayerTable());
        MakeGround(400)->Owner().SetLayer(Literals::LAYER::Ground);
    }

    /// Launched at the origin, it looks to the north.
    VehicleController& Chase(Vector3 place, const char* driver = "Cars/Police/Drivers/Patrol") {
        // The target has to stand in its place before the launch, because a rider may turn or
        // speed its car towards it at the very start.
        target.SetPosition(place);
        return Launch(*Assets::Load<SimpleAIDemeanor>(driver));
    }
    VehicleController& Launch(const SimpleAIDemeanor& demeanor) {
        VehicleController& car = *DrivenCar().vehicle;
        RiderExtensions::CreateAIRider(car, demeanor, provider);
        car.Launch();
        return car;
    }
    /// Seconds until it is there; 30 when it never is.
    double TimeToReach(const VehicleController& car) {
        // The count starts with this call, not with the launch. The limit keeps a stuck car from
        // looping for good, and as the callers expect far less than 30, running into it fails
        // their check.
        const double start = Time::Now();
        while (Distance(car.GetTransform().Position(), target.Position()) > 5 && Time::Now() - start < 30) Step();
        return Time::Now() - start;
    }

    Transform& target = SceneObject::Create("target")->GetTransform();
    std::shared_ptr<ITargetProvider> provider = std::make_shared<SimpleTargetProvider>([this] { return &target; });
};

}  // namespace

TEST_F(ChaseTest, FindsItsWayToTheTarget) {
    EXPECT_LT(TimeToReach(Chase({0, 0, 60})), 5);
    EXPECT_LT(TimeToReach(Chase({0, 0, -60})), 5) << "it looks at its target from the beginning";
    MakeBox("house", {0, 3, 25}, {12, 6, 10});
    EXPECT_LT(TimeToReach(Chase({0, 0, 60})), 8) << "around a house";
}

TEST_F(ChaseTest, PlainDriverKeepsToItsShareOfTheSpeedAndPushesOn) {
    MakeBox("wall", {0, 1, 30}, {200, 4, 1});
    target.SetPosition({0, 0, 60});
    VehicleController& car = Launch(*Assets::Create<SimpleAIDemeanor>("plain"));
    for (int frame = 0; frame < 300; ++frame) {
        Step();
        // At most three quarters of the default top speed, checked after each step and not just at
        // the end.
        ASSERT_LE(car.GetEngine().MaxSpeed(), 0.75f * ArcadeEngineStats().maxSpeed);
        // The first two frames may pass before the throttle is full. From then on it has to stay
        // at 1, even against the wall, which is far too wide to get round.
        ASSERT_TRUE(frame < 2 || car.GetEngine().GetDrivingInput().forward == 1) << frame;
    }
}

TEST_F(ChaseTest, PlainSensorDriverEasesItsSteer) {
    ChaseSettings settings;
    settings.style = AIStyle::Sensor;
    settings.initialParams = CarInitialFlags::None;
    target.SetPosition({15, 0, 15});
    ChasingDriver driver(*DrivenCar().vehicle, provider, settings);
    const float first = driver.Drive().steer;
    EXPECT_NEAR(first, 0.5f, 0.2f);
    // No step runs in between, so the car stands still and only the easing shows. The second call
    // closes the same share of what is left to 1 as the first did: from 0.5 it goes to 1 - 0.5 *
    // 0.5 = 0.75.
    EXPECT_NEAR(driver.Drive().steer, 1 - (1 - first) * (1 - first), 0.001f);
}

TEST_F(ChaseTest, BacksOffWhatItCantPush) {
    VehicleController& car = Chase({0, 0, 40});
    // The wall rises after the launch, with its face 3.5 m from the car's origin, so the way round
    // it begins with backing off.
    MakeBox("wall", {0, 1, 4}, {12, 4, 1});
    EXPECT_LT(TimeToReach(car), 12);
}

TEST_F(ChaseTest, KeepsItsHeadingOnTopOfItsTarget) {
    // Straight above the car the target gives no direction on the ground, and the heading must
    // survive that.
    const VehicleController& car = Chase({0, 3, 0});
    EXPECT_EQ(car.GetTransform().Forward(), Vector3::Forward());
}

TEST_F(ChaseTest, BeginsAsItIsTold) {
    const auto* demeanor = Assets::Load<SimpleAIDemeanor>("Cars/Police/Drivers/Patrol");
    target.SetPosition({60, 0, 0});
    // With the velocity flag alone, the car moves east towards its target while it still faces
    // north.
    const VehicleController& car = Launch(demeanor->Create({true, CarInitialFlags::SetVelocity, 0.5f}));
    EXPECT_EQ(car.GetTransform().Forward(), Vector3::Forward());
    EXPECT_NEAR(car.GetBody()->Velocity().x, 14, 0.01f);
}

TEST_F(ChaseTest, GivesUpUnseenWhereNoRoadLeadsToItsTarget) {
    Roadmap::InitInstance(*Assets::Create<NoRoads>("nowhere"));
    const auto givesUp = [this](float distance) {
        VehicleController& car = Chase({0, 0, distance});
        StepSeconds(0.5);
        return car.IsDestroyed();
    };
    EXPECT_FALSE(givesUp(60)) << "so far it drives across";
    EXPECT_TRUE(givesUp(150));

    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    // From 50 m above the origin the camera looks straight down on the place where the cars start,
    // so the same 150 m that made a car give up before must now leave it alone.
    camera->GetTransform().SetPositionAndRotation({0, 50, 0}, Quaternion::Euler(90, 0, 0));
    RideCamera::SetCurrent(camera);
    EXPECT_FALSE(givesUp(150));
    target.SetPosition({0, 0, 150});
    const VehicleController& plain = Launch(*Assets::Create<SimpleAIDemeanor>("plain"));
    StepSeconds(0.5);
    EXPECT_FALSE(plain.IsDestroyed());
}

TEST_F(ChaseTest, SomeChangeTheirTargetOnceASecond) {
    int asked = 0;
    // The comma counts the call and then returns the host itself, so the target stays the same
    // however often it is chosen anew.
    FakerTargetProvider faker(target, [&](Transform& host) { return ++asked, &host; });
    for (int i = 0; i < 150; ++i) {
        Step();
        faker.GetTarget();
    }
    EXPECT_EQ(asked, 2);
    EXPECT_EQ(faker.GetTarget(), &target);
}
