/*
 * Sends a TestCar at crates that have come to rest and checks both sides of resting. Crates that
 * are hit must fly off without holding up the car, and crates that are merely passed must go on
 * resting. Both tests let the crates settle first, since IsResting() is the state under test.
 */
#include "engine/physics/PhysicsTest.h"
#include "engine/physics/TestCar.h"

using namespace Engine;

namespace {
using RestingTest = PhysicsTest;
}

TEST_F(RestingTest, PropsFlyWhenTheyAreHit) {
    MakeGround(400);
    // Alone, behind another, and in a row of touching ones across the way.
    const std::vector<std::vector<Vector3>> arrangements = {
        {{0, 0.5f, 30}},
        {{0, 0.5f, 30}, {0, 0.5f, 31}},
        {{-2, 0.5f, 30}, {-1, 0.5f, 30}, {0, 0.5f, 30}, {1, 0.5f, 30}, {2, 0.5f, 30}}};
    for (const auto& places : arrangements) {
        SCOPED_TRACE(places.size());
        std::vector<Body*> props;
        for (const Vector3 place : places) props.push_back(MakeCrate("prop", place, 20));
        StepSeconds(2);
        for (const Body* prop : props) ASSERT_TRUE(prop->IsResting());
        // The car starts 15 m short of the crates at 20 m/s, so the hit falls within the one
        // second that follows.
        const TestCar car({0, TestCar::RideHeight, 15});
        car.body->SetVelocity({0, 0, 20});
        StepSeconds(1);
        EXPECT_GT(car.Velocity().z, 18);
        for (const Body* prop : props) {
            // The car reaches 0.9 m to either side, so the crates placed at x = -2 and 2 aren't
            // expected to fly.
            if (std::abs(prop->GetTransform().Position().x) > 1.5f) continue;
            EXPECT_GT(prop->Velocity().Length(), 5);
            EXPECT_GT(prop->GetTransform().Position().z, 35);
        }
        for (Body* prop : props) DestroyNow(&prop->Owner());
        DestroyNow(&car.body->Owner());
    }
}

TEST_F(RestingTest, OnlyWhatIsNearWakes) {
    MakeGround(400);
    std::vector<Body*> props;
    // The crates stand at x = -13.5 to 16.5, 3 m apart, so the car drives through between those at
    // -1.5 and 1.5.
    for (int x = -5; x <= 5; ++x) props.push_back(MakeCrate("prop", {x * 3.f + 1.5f, 0.5f, 10}, 20));
    // Hardly above the ground: it has to fall before it may rest.
    Body* hovering = MakeCrate("hovering", {0, 0.52f, -30}, 20);
    Step(30);
    EXPECT_TRUE(props[0]->IsResting());
    StepSeconds(1);
    EXPECT_NEAR(hovering->GetTransform().Position().y, 0.5, 0.005);

    const TestCar car({0, TestCar::RideHeight, 0});
    car.body->SetVelocity({0, 0, 20});
    int woken = 0;
    for (int i = 0; i < 60; ++i) {
        Step();
        // Adds up over crates and steps, so a single crate awake for a single step fails the test.
        for (const Body* prop : props) woken += !prop->IsResting();
    }
    EXPECT_EQ(woken, 0);
    EXPECT_GT(car.Position().z, 15);
}
