/*
 * Puts a TestCar on boxes as ground and measures what its wheel colliders make of it: whether it
 * stands, how fast it gets, what carries it and when it slides. Where the length of the physics
 * step matters, a test repeats the same drive through RunAt() at several lengths and compares the
 * results. The expected numbers follow from the car's 1000 kg and a wheel radius of 0.35 m. Cars
 * and ground are destroyed between such rounds because the next ones are built in the same place.
 */
#include "engine/physics/PhysicsTest.h"
#include "engine/physics/TestCar.h"

using namespace Engine;

namespace {

class WheelTest : public PhysicsTest {
protected:
    // Frame and physics step get the same length, so that each frame holds one step. The count is
    // rounded because a float quotient may end just below the whole number: 2 s at 1/30 s have to
    // be 60 steps, not 59.
    void RunAt(float step, float seconds) {
        Time::SetPhysicsStep(step);
        Step(static_cast<int>(std::lround(seconds / step)), step);
    }
};

}  // namespace

TEST_F(WheelTest, BrakesHoldOnASlope) {
    for (const float degrees : {0.f, 10.f, 25.f}) {
        for (const float step : {1 / 30.f, 1 / 50.f, 1 / 60.f, 1 / 200.f}) {
            SCOPED_TRACE(testing::Message() << degrees << " degrees at " << step);
            const Quaternion slope = Quaternion::Euler(-degrees, 0, 0);
            // The centre lies half the box's thickness below the origin along the tilted normal,
            // so the top face passes through the origin at every angle.
            BoxCollider* ground = MakeBox("ground", slope * Vector3(0, -0.5f, 0), {100, 1, 100});
            ground->GetTransform().SetRotation(slope);
            const TestCar car(slope * Vector3(0, TestCar::RideHeight, 0), slope);
            car.Brake(1000);
            // Lets the springs settle, which would otherwise count as creeping.
            RunAt(step, 2);
            const Vector3 before = car.Position();
            // Awake all the time: standing still has to be the wheels' work.
            for (int second = 0; second < 30; ++second) {
                car.body->Wake();
                RunAt(step, 1);
            }
            EXPECT_LT(Distance(before, car.Position()), 1e-3);
            // As the slope passes through the origin, the distance along its normal is the height
            // above it.
            EXPECT_NEAR(Dot(car.Position(), slope * Vector3::Up()), TestCar::RideHeight, 0.01);
            car.Brake(0);
            RunAt(step, 2);
            // Shows that the brakes did the holding: once released, the car has to roll 2 m at 10
            // degrees and 5 m at 25. On level ground the bound is 0.
            EXPECT_GE(Distance(before, car.Position()), degrees / 5);
            DestroyNow(&car.body->Owner());
            DestroyNow(&ground->Owner());
        }
    }
}

TEST_F(WheelTest, TopSpeedAndBrakingAreTheSameAtEveryStep) {
    MakeGround(4000);
    struct Result {
        float topSpeed, brakingDistance;
    };
    const auto drive = [&](float step) {
        const TestCar car({0, TestCar::RideHeight, -1900});
        car.body->SetDrag(0.2f);
        car.Drive(400);
        RunAt(step, 30);
        const float speed = car.Velocity().z;
        RunAt(step, 10);
        // The speed has to have levelled off. With a drag of 0.2 the gap to top speed shrinks by a
        // factor of e every 5 s, so after 30 s about 0.25 % of it is left.
        EXPECT_NEAR(car.Velocity().z, speed, speed * 0.01);
        // Speed by radius gives radians a second, and 30 / pi turns them into revolutions a
        // minute: 22.9 m/s is about 624.
        EXPECT_NEAR(car.wheels[0]->Rpm(), speed / 0.35 * 30 / 3.1416, 20);
        car.Drive(0);
        car.Brake(1000);
        const float start = car.Position().z;
        RunAt(step, 10);
        EXPECT_LT(car.Velocity().Length(), 0.01);
        const Result result{speed, car.Position().z - start};
        DestroyNow(&car.body->Owner());
        return result;
    };
    const Result expected = drive(1 / 60.f);
    // At top speed drag cancels the drive. Four wheels with 400 Nm at 0.35 m push with 4571 N,
    // which is 4.57 m/s² for 1000 kg, and divided by the drag of 0.2 that makes 22.9 m/s.
    EXPECT_NEAR(expected.topSpeed, 4 * 400 / 0.35 / 1000 / 0.2, 0.5);
    for (const float step : {1 / 30.f, 1 / 200.f}) {
        const Result other = drive(step);
        EXPECT_NEAR(other.topSpeed, expected.topSpeed, expected.topSpeed * 0.03);
        EXPECT_NEAR(other.brakingDistance, expected.brakingDistance, expected.brakingDistance * 0.03);
    }
}

/// If walls carried, a car that scrapes along a house would climb onto its roof.
TEST_F(WheelTest, WallsCarryNothing) {
    MakeGround();
    // The wall's near face is at x = 0.86. Tilted by 8 degrees, the car has its right wheels at x
    // = 0.83 with its underside leaning outwards, so straight down from them the wall comes before
    // the ground.
    MakeBox("wall", {1.36f, 2, 0}, {1, 4, 100});
    const TestCar car({0, TestCar::RideHeight - 0.15f, 0}, Quaternion::Euler(0, 0, 8));
    // Keeps the tilt as it is: the car would otherwise fall or right itself.
    car.body->SetKinematic(true);
    Step();
    for (const int right : {1, 3}) {
        const auto& hit = car.wheels[std::size_t(right)]->GroundHit();
        ASSERT_TRUE(hit);
        EXPECT_NEAR(hit->point.y, 0, 0.01);
    }
}

TEST_F(WheelTest, SlidesSidewaysOnlyWhenPushedHard) {
    MakeGround(400);
    const TestCar car({0, TestCar::RideHeight, 0});
    car.Brake(1000);
    StepSeconds(1);
    const auto push = [&](float force) {
        const float start = car.Position().x;
        for (int i = 0; i < 60; ++i) {
            // The force acts 9 cm above the ground, so that it shoves the car rather than tipping
            // it over.
            car.body->AddForceAt({force, 0, 0}, car.Position() - Vector3(0, 0.7f, 0));
            Step();
        }
        return car.Position().x - start;
    };
    // Unopposed, 7000 N would move 1000 kg by 3.5 m in this second, so the tyres have to hold
    // nearly all of it. 13000 N has to overcome them.
    EXPECT_LT(push(7000), 0.1);
    EXPECT_FALSE(std::abs(car.wheels[0]->GroundHit()->sidewaysSlip) > 0.2f);
    EXPECT_GT(push(13000), 1);
    EXPECT_GT(std::abs(car.wheels[0]->GroundHit()->sidewaysSlip), 0.2);
}

TEST_F(WheelTest, SteersAndShowsItsPose) {
    MakeGround(1000);
    const TestCar car({0, TestCar::RideHeight, 0});
    car.body->SetVelocity({0, 0, 10});
    car.Steer(10);
    StepSeconds(1);
    EXPECT_GT(car.Position().x, 0.5);
    EXPECT_GT(car.body->GetTransform().Forward().x, 0.2);

    WheelCollider* wheel = car.wheels[0];
    ASSERT_TRUE(wheel->IsGrounded());
    EXPECT_EQ(wheel->GroundHit()->collider->Name(), "ground");
    const WheelCollider::Pose before = wheel->WorldPose();
    EXPECT_NEAR(before.position.y, 0.35, 0.03);
    // The axle points along the steered wheel's right and stays there while the wheel turns.
    const Vector3 axle = car.body->GetTransform().DirectionToLocal(before.rotation * Vector3::Right());
    // A right vector turned by an angle a is (cos a, 0, -sin a), hence the minus. Taken in the
    // car's axes, the angle is the steering alone, without the car's own heading.
    EXPECT_NEAR(std::atan2(-axle.z, axle.x) * 57.3, 10, 0.5);
    Step();
    // At 10 m/s a wheel of 0.35 m turns by 0.48 rad in a step of 1/60 s, about 27 degrees.
    EXPECT_GT(Angle(before.rotation, wheel->WorldPose().rotation), 10);

    car.body->GetTransform().SetPosition({0, 10, 0});
    Step();
    EXPECT_FALSE(wheel->IsGrounded());
    wheel->SetEnabled(false);
    EXPECT_EQ(wheel->Rpm(), 0);
}

TEST_F(WheelTest, TakesDropsAndKerbsUpright) {
    MakeGround(400);
    // The kerb begins at z = 40, which the car reaches after about two of the four seconds.
    MakeBox("kerb", {0, -0.3f, 60}, {100, 1, 40});  // 20 cm high
    const TestCar dropped({-20, 6 + TestCar::RideHeight, 0});
    const TestCar driver({0, TestCar::RideHeight, 0});
    driver.body->SetVelocity({0, 0, 20});
    StepSeconds(4);
    EXPECT_GT(driver.Position().z, 45);
    // 0.99 allows a lean of about 8 degrees.
    for (const TestCar* car : {&dropped, &driver}) EXPECT_GT(car->body->GetTransform().Up().y, 0.99);
}
