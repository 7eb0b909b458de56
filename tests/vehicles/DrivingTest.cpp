/*
 * Drives cars through simulated frames and holds their speed, heading and tilt against limits,
 * from plain acceleration to walls, rolls and flight. Most tests follow one path: make a
 * DrivenCar, give it input with Drive, step the physics, then read the model. Steering right is
 * positive, and so is x to the right of a car that faces along z. Where a test makes several cars
 * in turn, it destroys each one at the end of its round, so that the next starts on a free place.
 */
#include <cmath>

#include "DrivenCar.h"
#include "core/physics/LayerTable.h"
#include "engine/physics/PhysicsTest.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/driving/SimplePhysicsEngine.h"

using namespace Vrumble;

namespace {

/// Cars on a wide flat road.
class DrivingTest : public PhysicsTest {
protected:
    DrivingTest() {
        Physics::SetLayers(LayerTable());
        MakeGround(4000)->Owner().SetTag("Ground");
    }

    static float Speed(const DrivenCar& car) { return car.model.GetSpeed(); }
};

}  // namespace

TEST_F(DrivingTest, SpeedsUpAtOnceAndKeepsItsLimit) {
    const DrivenCar car;
    car.Drive({1, 0});
    StepSeconds(2);
    EXPECT_GT(Speed(car), 18);
    StepSeconds(3);
    EXPECT_GT(Speed(car), 22);
    StepSeconds(20);
    EXPECT_LT(Speed(car), 29);
    EXPECT_LT(std::abs(car.model.GetTransform().Position().x), 1);

    // Backwards it brakes with all it has, then reverses straight.
    car.Drive({-1, 0});
    StepSeconds(2.5);
    // Velocity is in the car's own axes, so a negative z means that it really goes backwards;
    // plain speed would not tell.
    EXPECT_LT(car.Velocity().z, -5);
    EXPECT_LT(std::abs(car.Velocity().x), 0.1);

    car.vehicle->TurnOff();
    StepSeconds(6);
    EXPECT_LT(Speed(car), 0.1);
}

TEST_F(DrivingTest, AnswersInTheFrameOfThePress) {
    const DrivenCar car;
    car.Drive({1, 0});
    StepSeconds(1);
    const Vector3 ahead = car.model.GetTransform().Forward();
    *car.input = {1, 1};
    // The rider reads the shared input, so the new value must count from this very step. Up cross
    // ahead points right, and 0.005 along it is about 0.3 degrees of turn.
    Step();
    EXPECT_GT(Dot(car.model.GetTransform().Forward(), Cross(Vector3::Up(), ahead)), 0.005);
}

TEST_F(DrivingTest, TurnsAlikeAtEveryFrameRate) {
    for (const int rate : {30, 60, 240}) {
        const DrivenCar car;
        car.Drive({1, 1});
        Step();  // the engine's first
        float turned = 0;
        for (int frame = 0; frame < rate; ++frame) {
            // Setting the velocity anew in each frame keeps drift and loss of speed out of the
            // sum, so what is left to compare is the steering. One second of it must give 128 to
            // 134 degrees, in 30 steps as in 240.
            car.model.GetBody()->SetVelocity(car.model.GetTransform().Forward() * 14);
            const Quaternion before = car.model.GetTransform().Rotation();
            Step(1, 1.0 / rate);
            turned += Angle(before, car.model.GetTransform().Rotation());
        }
        EXPECT_NEAR(turned, 131, 3) << rate;
        DestroyNow(&car.model.Owner());
    }
}

/// A second of full steer at speed, both ways: the car goes round, its tail swings out, and it straightens up soon.
TEST_F(DrivingTest, EveryCarTurnsWithoutSpinning) {
    for (const PlayableArcadeCarAsset* asset : CarStore::Current().GetAssets()) {
        for (const float side : {1.f, -1.f}) {
            SCOPED_TRACE(asset->ModelName());
            const DrivenCar car(asset->CreateVehicle({}));
            car.Drive({1, 0});
            StepSeconds(4);
            car.Drive({1, side});
            float course = 0, greatestDrift = 0;
            for (int frame = 0; frame < 60; ++frame) {
                const Vector3 before = car.model.GetBody()->Velocity();
                Step();
                const Vector3 after = car.model.GetBody()->Velocity();
                // The angle between two successive velocities, positive towards the steered side.
                // It is summed frame by frame because asin can't tell angles beyond 90 degrees.
                course += std::asin(Cross(before.Normalized(), after.Normalized()).y) * 57.2958f * side;
                // In a right turn the nose points right of the course, so DriftAngle is negative:
                // -12 with side 1 gives 12, and so does 12 with side -1.
                greatestDrift = std::max(greatestDrift, -car.DriftAngle() * side);
            }
            car.Drive({1, 0});
            StepSeconds(0.5);
            EXPECT_GT(course, 45);
            EXPECT_GT(greatestDrift, 0.5);
            EXPECT_LT(greatestDrift, 40);
            EXPECT_LT(std::abs(car.DriftAngle()), 7);
            EXPECT_GT(car.model.GetTransform().Up().y, 0.99);
            DestroyNow(&car.model.Owner());
        }
    }
}

TEST_F(DrivingTest, GlancesOffWalls) {
    MakeBox("wall", {0, 2, 60}, {400, 4, 2});
    const DrivenCar car;
    car.model.GetTransform().SetRotation(Quaternion::Euler(0, 45, 0));
    car.Drive({1, 0});
    StepSeconds(5);
    EXPECT_GT(car.model.GetTransform().Forward().x, 0.9);
    EXPECT_GT(Speed(car), 15);
}

/// Whoever steers comes off a wall, also one that he has met head-on.
TEST_F(DrivingTest, EveryCarGetsOffAWall) {
    MakeBox("wall", {0, 2, 30}, {400, 4, 2});
    for (const PlayableArcadeCarAsset* asset : CarStore::Current().GetAssets()) {
        SCOPED_TRACE(asset->ModelName());
        const auto secondsUntilFree = [&](float angle) {
            const DrivenCar car(asset->CreateVehicle({.level = 1}));
            const Transform& place = car.model.GetTransform();
            car.model.GetTransform().SetRotation(Quaternion::Euler(0, angle, 0));
            car.Drive({1, 0});
            while (place.Position().z < 25) Step();
            car.Drive({1, 1});
            // Free means pointing within 26 degrees along the wall at 4 m/s or more. The count
            // stops at 300 frames, so a car that stays stuck returns 5 seconds and misses both
            // limits.
            int frames = 0;
            while (frames < 300 && (place.Forward().x < 0.9f || Speed(car) < 4)) Step(), ++frames;
            EXPECT_GT(place.Up().y, 0.9);
            DestroyNow(&car.model.Owner());
            return float(frames) / 60;
        };
        EXPECT_LT(secondsUntilFree(0), 2);
        EXPECT_LT(secondsUntilFree(35), 0.8);
    }
}

TEST_F(DrivingTest, ComesBackOntoItsWheels) {
    for (const float roll : {90.f, 180.f}) {
        const DrivenCar car({0, 1.5f, 0});
        car.model.GetTransform().SetRotation(Quaternion::Euler(0, 0, roll));
        car.Drive({1, 0});
        StepSeconds(2);
        EXPECT_GT(car.model.GetTransform().Up().y, 0.95) << roll;
        DestroyNow(&car.model.Owner());
    }
}

TEST_F(DrivingTest, NoDriveTooHighOrTooLongInTheAir) {
    const DrivenCar car;
    car.Drive({1, 0});
    Body& body = *car.model.GetBody();
    // Without gravity the car doesn't fall from the height where it is put, so height and time in
    // the air can be tried apart.
    body.SetUsesGravity(false);
    const auto speedsUpAt = [&](float height, double after) {
        body.GetTransform().SetPosition({0, height, 0});
        body.SetVelocity({});
        StepSeconds(after);
        const float before = Speed(car);
        StepSeconds(0.2);
        return Speed(car) > before + 0.1f;
    };
    EXPECT_FALSE(speedsUpAt(31, 0));
    EXPECT_FALSE(speedsUpAt(-21, 0));
    EXPECT_TRUE(speedsUpAt(10, 0));
    // The same height that lets it drive at once no longer does after 3 seconds without ground.
    EXPECT_FALSE(speedsUpAt(10, 3));
    body.SetUsesGravity(true);
    EXPECT_TRUE(speedsUpAt(0, 0.5));
}

TEST_F(DrivingTest, WheelsSteerApart) {
    const DrivenCar car;
    car.model.Chassis()->Steer(1);
    const PhysicalAxle& front = car.model.Chassis()->Axles().front();
    EXPECT_GT(front.left->GetTransform().Position().z, 1);
    EXPECT_LT(front.left->GetTransform().Position().x, 0);
    // The pair averages 24 degrees, and the right wheel, on the inside of this turn, takes 3.984
    // more than that, the left as much less.
    EXPECT_NEAR(front.left->SteerAngle(), 20.016, 1e-3);
    EXPECT_NEAR(front.right->SteerAngle(), 27.984, 1e-3);
    const PhysicalAxle& rear = car.model.Chassis()->Axles().back();
    EXPECT_EQ(rear.left->SteerAngle(), 0);
    car.model.Chassis()->SetSteerAxle(5);
    car.model.Chassis()->Steer(-1);
    EXPECT_NEAR(rear.right->SteerAngle(), -27.984, 1e-3);
}

TEST_F(DrivingTest, SlidesWhatHasNoWheels) {
    SceneObject* object = SceneObject::Create("drone");
    object->GetTransform().SetPosition({0, 1, 0});
    object->Add<BoxCollider>();
    object->Add<Body>()->SetUsesGravity(false);
    auto* model = object->Add<VehiclePhysicalModel>();
    SimplePhysicsEngine engine({.maxSpeed = 5000, .turnSpeed = 1.5f}, *model);
    // Speeds are clamped: 5000 comes down to 1000, and 0 goes up to 0.1.
    EXPECT_EQ(engine.MaxSpeed(), 1000);
    engine.SetMaxSpeed(0);
    EXPECT_EQ(engine.MaxSpeed(), 0.1f);
    engine.SetMaxSpeed(10);
    engine.Start();
    engine.SetDrivingInput({1, 1});
    StepSeconds(1);
    EXPECT_NEAR(object->GetTransform().Rotation().EulerAngles().y, 90, 0.1);
    EXPECT_NEAR(model->GetSpeed(), 10, 0.01);

    int stops = 0;
    engine.Stopped().Subscribe([&] { ++stops; }).KeepForever();
    object->GetTransform().SetPosition({0, -1000, 0});
    Step(2);
    // Far below the ground the engine stops by itself, and tells it once although two steps have
    // passed.
    EXPECT_EQ(stops, 1);
    EXPECT_FALSE(engine.IsRunning());
}
