/*
 * Builds small objects from JSON, lets the simulation run, and compares where things are or how
 * fast they move with values worked out by hand. The cars and the crate come from the base
 * fixture, so tests that need them at rest first clear their velocity.
 */
#include <gmock/gmock.h>

#include "combat/explosions/PhysicalExplosion.h"
#include "engine/math/Random.h"
#include "world/TouchTest.h"
#include "world/props/Mjolnir.h"
#include "world/props/motion/Mover.h"

using namespace Vrumble;

namespace {

using SceneryTest = TouchTest;

TEST_F(SceneryTest, AMoverGoesItsWayAndStops) {
    Random::Shared() = Random(1);
    SceneObject& lift = Make(R"({"components": [{"type": "Mover", "useRange": true, "range": 5, "speed": 2}]})");
    SceneObject& rocket = Make(R"({"rotation": [0, 90, 0],
        "components": [{"type": "Mover", "moveDirection": "Forward", "velocity": 2}]})");
    SceneObject& bee = Make(R"({"components": [{"type": "Mover", "moveDirection": "Down", "randomizePosition": 3}]})");
    for (SceneObject* each : {&lift, &rocket, &bee}) each->Get<Common::Mover>()->StartMove();
    StepSeconds(2);
    // Speed 2 for 2 seconds makes 4. After 4 seconds it would be 8, but the range stops it at 5.
    EXPECT_NEAR(lift.GetTransform().Position().y, 4, 0.1);
    // 2 comes from the default speed of 1 over two seconds, and 4 from the acceleration: half of 2
    // times 2 squared.
    EXPECT_NEAR(Distance(rocket.GetTransform().Position(), {}), 2 + 4, 0.2) << "faster and faster";
    EXPECT_NEAR(rocket.GetTransform().Position().x, 0, 0.1) << "a copy in a place isn't turned";
    const Vector3 trembled = bee.GetTransform().Position();
    EXPECT_GT(std::abs(trembled.x) + std::abs(trembled.z), 0.1f) << "across its way";
    StepSeconds(2);
    EXPECT_NEAR(lift.GetTransform().Position().y, 5, 0.1);
}

TEST_F(SceneryTest, SomebodyOnAPathGoesRoundForEver) {
    SceneObject& walker = Make(
        R"({"components": [{"type": "PathFollow", "speed": 5, "path": [[0, 0, 6], [6, 0.5, 6], [6, 0, 0], [0, 0, 0]]}]})",
        {20, 0, 0});
    float east = 0;
    int rounds = 0;
    // Starts as true so that standing at the start isn't counted; a round is a return to within
    // 1.5 of it.
    bool wasHome = true;
    for (int frame = 0; frame < 60 * 15; ++frame) {
        Step();
        const Vector3 position = walker.GetTransform().Position();
        // The second point is 0.5 high, but the walker has to keep its own height.
        EXPECT_EQ(position.y, 0);
        east = std::max(east, position.x);
        const bool isHome = Distance(position, {20, 0, 0}) < 1.5f;
        if (isHome && !wasHome) ++rounds;
        wasHome = isHome;
    }
    // The path is relative to the start: 20 + 6. One lap is about 24 long, or 4.8 seconds at speed
    // 5, so 15 seconds leave room for more than the two rounds asked for.
    EXPECT_NEAR(east, 26, 1.2);
    EXPECT_GE(rounds, 2);
}

TEST_F(SceneryTest, LightningStrikesThePoliceFirst) {
    VehicleController* police = cop.Get<VehicleController>();
    VehicleController* passer = player.Get<VehicleController>();
    // Both have to stand still, because the places of the flashes are compared exactly.
    for (Body* body : {&cop, &player}) body->SetVelocity({});
    ASSERT_TRUE(VehicleRegistry::TryRegisterToGrouped(CarGroup::Cop, *police));
    ASSERT_TRUE(VehicleRegistry::TryRegisterToGrouped(CarGroup::Neutral, *passer));
    SceneObject& hammer =
        Make(R"({"components": [{"type": "Mjolnir", "thunder": "#Flash"}], "children": [{"name": "Flash"}]})");
    const auto strike = [&] {
        std::vector<float> places;
        hammer.Get<Mjolnir>()->Activate();
        // One second longer than the storm, so that no flash is left over for the next call. A
        // flash is noted again in each frame it exists: 20 of them at about 12.5 frames make 250
        // entries.
        for (int frame = 0; frame < 7 * 60; ++frame) {
            Step();
            for (const SceneObject* root : scene->Roots())
                if (root->Name() == "Flash(Clone)") places.push_back(root->GetTransform().Position().x);
        }
        return places;
    };
    passer->GetTransform().SetPosition({5, 0, 0});
    cop.GetTransform().SetPosition({80, 0, 0});
    const std::vector<float> onPasser = strike();
    EXPECT_THAT(onPasser, testing::Each(5));
    EXPECT_NEAR(onPasser.size(), 20 * 12.5, 15) << "a fifth of a second each, for six seconds";
    // Now both are 5 away from the hammer, so distance can't decide and only the group does.
    cop.GetTransform().SetPosition({-5, 0, 0});
    EXPECT_THAT(strike(), testing::Each(-5));
}

TEST_F(SceneryTest, AFirstPushReachesBodiesThatWakeUpLater) {
    const std::string body = R"({"type": "BoxCollider"}, {"type": "Body", "mass": 3, "useGravity": false})";
    const std::string push = R"({"type": "InitForce", "rigid": "#:Body", "local": true, "addForce": true,
        "force": [0, 0, 60], "addVelocity": true, "velocity": [2, 0, 0]})";
    // In the second order the push is listed before the body it points to, and it must not get
    // lost for that.
    for (const std::string& components : {body + ", " + push, push + ", " + body}) {
        SceneObject& thing = Make(R"({"components": [)" + components + "]}", {0, 50, 0});
        EXPECT_NEAR(Distance(thing.Get<Body>()->Velocity(), {2, 0, 1}), 0, 0.01) << components;
        DestroyNow(&thing);
    }
}

TEST_F(SceneryTest, AnExplosionPushesEachBodyOnce) {
    SceneObject& bomb = Make(R"({"components": [{"type": "PhysicalExplosion", "radius": 4, "layerMask": 1,
        "force": {"value": 3, "relateOnMass": true}}]})");
    player.SetVelocity({});
    player.GetTransform().SetPosition({2, 0, 0});
    bomb.Get<Common::PhysicalExplosion>()->Activete();
    Step();
    // Force 3 times distance 2 makes 6; a body pushed twice would have 12.
    EXPECT_NEAR(player.Velocity().x, 6, 0.1) << "stronger with the distance";
}

}  // namespace
