/*
 * Checks how a body moves, turns, falls asleep and takes over colliders, by stepping small worlds
 * and comparing the outcome with figures worked out by hand. The boxes come from the helpers of
 * PhysicsTest, whose destructor empties the world and puts layers and step length back, so a test
 * may change both. Unless a test sets another step, the figures count on 60 steps a second. Tests
 * that loop over cases destroy their objects at the end of each round, since leftovers would touch
 * what the next round makes.
 */
#include "engine/physics/PhysicsTest.h"

using namespace Engine;

namespace {

class BodyTest : public PhysicsTest {
protected:
    static Vector3 PositionOf(const Component* component) { return component->GetTransform().Position(); }
};

}  // namespace

TEST_F(BodyTest, FallsAndComesToRest) {
    MakeGround();
    Body* crate = MakeCrate("crate", {0, 5, 0});
    // Thirty steps are half a second: the fall is 9.81 * 0.5 * 0.5 / 2 = 9.81 / 8, about 1.23, and
    // the speed 9.81 / 2. The tolerance covers the error of adding up gravity step by step.
    Step(30);
    EXPECT_NEAR(PositionOf(crate).y, 5 - 9.81 / 8, 0.1);
    EXPECT_NEAR(crate->Velocity().y, -9.81 / 2, 0.1);
    StepSeconds(3);
    EXPECT_NEAR(PositionOf(crate).y, 0.5, 0.01);
    EXPECT_TRUE(crate->IsResting());
}

TEST_F(BodyTest, PushesActByTheirMode) {
    struct Case {
        ForceMode mode;
        float speed;  ///< of 4 kg after a push of 8 for one step
    };
    // Force gives 8 / 4 / 60 = 0.033, Impulse 8 / 4 = 2, VelocityChange 8 and Acceleration 8 / 60
    // = 0.133: the first two divide by the mass, the first and the last by the steps in a second.
    for (const Case& each : {Case{ForceMode::Force, 8.f / 4 / 60}, Case{ForceMode::Impulse, 8.f / 4},
                             Case{ForceMode::VelocityChange, 8}, Case{ForceMode::Acceleration, 8.f / 60}}) {
        SCOPED_TRACE(static_cast<int>(each.mode));
        Body* crate = MakeCrate("crate", {}, 4);
        crate->SetUsesGravity(false);
        // Turned by 90 degrees about y, the crate has its own z axis along the world's x, so a
        // push along its own z must show in x alone.
        crate->GetTransform().SetRotation(Quaternion::Euler(0, 90, 0));
        crate->AddOwnForce({0, 0, 8}, each.mode);
        Step();
        EXPECT_NEAR(crate->Velocity().x, each.speed, 1e-4);
        EXPECT_NEAR(crate->Velocity().z, 0, 1e-4);

        // Off the centre it turns as well; a push at the right end towards the north turns to the left.
        crate->SetVelocity({});
        crate->AddForceAt({0, 0, 8}, PositionOf(crate) + Vector3(0.5f, 0, 0), each.mode);
        Step();
        EXPECT_NEAR(crate->Velocity().z, each.speed, 1e-4);
        EXPECT_LT(crate->AngularVelocity().y, 0);
        DestroyNow(&crate->Owner());
    }
}

TEST_F(BodyTest, ExplosionsThrowAwayAndUp) {
    Body* crate = MakeCrate("crate", {2, 0, 0}, 10);
    // The near face is 1.5 away, half the radius of 3, so half of 100 / 10 kg is left: a speed of
    // 5. The lift of 2 aims from 2 further down, along (2, 2), which splits it into 5 / sqrt(2) =
    // 3.54 each way.
    crate->AddExplosion(100, {}, 3, 2, ForceMode::Impulse);
    EXPECT_NEAR(crate->Velocity().x, 5 / std::sqrt(2.f), 0.01);
    EXPECT_NEAR(crate->Velocity().y, 5 / std::sqrt(2.f), 0.01);
    EXPECT_LT(crate->AngularVelocity().z, 0);  // the near side goes up
    crate->SetVelocity({});
    // A reach of 1.4 ends just short of the near face at 1.5, so not even a weak push may arrive.
    crate->AddExplosion(100, {}, 1.4f, 0, ForceMode::Impulse);
    EXPECT_EQ(crate->Velocity(), Vector3());
}

TEST_F(BodyTest, DragSlowsAlikeAtEveryStepLength) {
    for (const float step : {1 / 30.f, 1 / 60.f, 1 / 200.f}) {
        Time::SetPhysicsStep(step);
        Body* crate = MakeCrate("crate", {});
        crate->SetUsesGravity(false);
        crate->SetDrag(0.5f);
        crate->SetVelocity({10, 0, 0});
        StepSeconds(1);
        // One second at a drag of 0.5 leaves 10 * exp(-0.5) = 6.07, however many steps it is cut
        // into.
        EXPECT_NEAR(crate->Velocity().x, 10 * std::exp(-0.5), 0.1) << step;
        DestroyNow(&crate->Owner());
    }
}

TEST_F(BodyTest, ContinuousDetectionStopsWhatIsFast) {
    MakeBox("wall", {0, 0, 20}, {10, 10, 0.1f});
    for (const Detection detection : {Detection::Discrete, Detection::Continuous}) {
        Body* bullet = MakeCrate("bullet", {0, 0, 0}, 1, Vector3::One() * 0.2f);
        bullet->SetDetection(detection);
        // This is 2.5 a step, 25 times the thickness of the wall, and 75 in the 30 steps if
        // nothing stops it.
        bullet->SetVelocity({0, 0, 150});
        Step(30);
        EXPECT_EQ(PositionOf(bullet).z < 20, detection == Detection::Continuous);
        DestroyNow(&bullet->Owner());
    }
}

TEST_F(BodyTest, WritingThePlaceKeepsTheVelocity) {
    Body* crate = MakeCrate("crate", {0, 50, 0});
    crate->SetUsesGravity(false);
    crate->SetVelocity({0, 0, 10});
    Step();
    crate->GetTransform().SetPosition({100, 50, 0});
    crate->GetTransform().SetRotation(Quaternion::Euler(0, 90, 0));
    // Sixty steps at 10 a second lead from z = 0 to 10. The jump to x = 100 must not count as
    // speed, nor may the turn bend the path, as the velocity is in world axes.
    Step(60);
    EXPECT_EQ(crate->Velocity(), Vector3(0, 0, 10));
    EXPECT_NEAR(PositionOf(crate).x, 100, 1e-3);
    EXPECT_NEAR(PositionOf(crate).z, 10, 0.2);

    // A turn far smaller than what counts as the same rotation adds up all the same.
    for (int i = 0; i < 600; ++i) {
        // 600 turns of 0.1 degrees make 60, on top of the 90 set above. Were each one dropped as
        // no change, the angle would stay at 90.
        crate->GetTransform().Turn({0, 0.1f, 0}, Transform::Axes::World);
        Step();
    }
    EXPECT_NEAR(crate->GetTransform().Rotation().EulerAngles().y, 150, 0.5);
}

TEST_F(BodyTest, KinematicRidesWithItsParentAndFreeDoesNot) {
    SceneObject* parent = SceneObject::Create("truck");
    const auto makeChild = [&](const char* name, Vector3 position) {
        Body* body = MakeBox(name, position, Vector3::One(), &parent->GetTransform())->Owner().Add<Body>();
        body->SetUsesGravity(false);
        return body;
    };
    Body* mounted = makeChild("gun", {0, 2, 0});
    mounted->SetKinematic(true);
    Body* free = makeChild("crate", {0, 5, 0});
    Step();
    for (int i = 0; i < 60; ++i) {
        parent->GetTransform().Move({0.1f, 0, 0});
        Step();
        // The free body is a child of the truck as well, but its place comes from the simulation,
        // so it must not follow, not even for a single step.
        ASSERT_EQ(PositionOf(free), Vector3(0, 5, 0));
    }
    EXPECT_EQ(PositionOf(mounted), Vector3(6, 2, 0));
    // Asks the physics too, since the transform could ride along while the collider stays behind.
    ASSERT_EQ(Physics::OverlapSphere({6, 2, 0}, 0.1f).size(), 1u);
    // It pushes what it meets.
    Body* hit = MakeCrate("hit", {7.5f, 2, 0});
    hit->SetUsesGravity(false);
    for (int i = 0; i < 60; ++i) {
        parent->GetTransform().Move({0.1f, 0, 0});
        Step();
    }
    // The gun ends at x = 12. Touching unit boxes have their centres 1 apart; 0.9 allows for a
    // little overlap.
    EXPECT_GT(PositionOf(hit).x, PositionOf(mounted).x + 0.9f);
}

TEST_F(BodyTest, CollidersBelongToTheNearestBody) {
    BoxCollider* upper = MakeBox("upper", {0, 10, 0}, Vector3::One());
    BoxCollider* lower = MakeBox("lower", {0, 0, 3}, Vector3::One(), &upper->GetTransform());
    Step();
    EXPECT_EQ(lower->GetBody(), nullptr);
    Body* upperBody = upper->Owner().Add<Body>();
    EXPECT_EQ(lower->GetBody(), upperBody);
    // Two equal boxes at z = 0 and z = 3 balance half way, at 1.5.
    EXPECT_EQ(upperBody->CenterOfMass(), Vector3(0, 0, 1.5f));
    Step(30);
    EXPECT_LT(PositionOf(lower).y, 9);

    // A body closer to the collider takes it over, and the upper one is left with its own box
    // alone. Destroying the closer body hands the collider back.
    Body* lowerBody = lower->Owner().Add<Body>();
    EXPECT_EQ(lower->GetBody(), lowerBody);
    EXPECT_EQ(upper->GetBody(), upperBody);
    EXPECT_EQ(upperBody->CenterOfMass(), Vector3());
    DestroyNow(lowerBody);
    EXPECT_EQ(lower->GetBody(), upperBody);
    lower->GetTransform().SetParent(nullptr);
    EXPECT_EQ(lower->GetBody(), nullptr);
    const float height = PositionOf(lower).y;
    Step(30);
    EXPECT_EQ(PositionOf(lower).y, height);
    EXPECT_LT(PositionOf(upper).y, height - 1);
}

TEST_F(BodyTest, WhateverTakesTheSupportAwayWakes) {
    struct Case {
        const char* name;
        void (*act)(BoxCollider& support);
    };
    const Case cases[] = {
        {"destroyed", [](BoxCollider& support) { DestroyNow(&support.Owner()); }},
        {"deactivated", [](BoxCollider& support) { support.Owner().SetActive(false); }},
        {"collider disabled", [](BoxCollider& support) { support.SetEnabled(false); }},
        {"moved",
         [](BoxCollider& support) {
             support.GetTransform().SetPosition({50, 0, 0});
         }},
        {"made smaller",
         [](BoxCollider& support) {
             support.SetSize({1, 0.2f, 1});
         }},
        {"made a trigger", [](BoxCollider& support) { support.SetTrigger(true); }},
        {"ignored", [](BoxCollider& support) { support.Ignore(*Scenes::FindFirst<Body>()->Get<BoxCollider>()); }},
        {"on a layer that nobody meets", [](BoxCollider& support) { support.Owner().SetLayer(5); }},
    };
    LayerMatrix layers;
    // The other boxes stay on layer 0, so a support on layer 5 no longer holds them.
    layers.Set(5, 0, false);
    Physics::SetLayers(layers);
    for (const bool supportIsBody : {false, true}) {
        for (const Case& each : cases) {
            SCOPED_TRACE(std::string(each.name) + (supportIsBody ? ", a body" : ", no body"));
            BoxCollider* ground = MakeBox("ground", {0, -1, 0}, {10, 1, 10});
            BoxCollider* resting = MakeBox("resting", {0, 1.5f, 0}, Vector3::One());
            // Added before the support's body, because the "ignored" case looks for this one with
            // FindFirst<Body>.
            Body* body = resting->Owner().Add<Body>();
            // It reaches from the ground's top at -0.5 up to 1 and so holds the box at 1.5.
            // Without it the box sinks to 0, and on the support made smaller to 0.85 at most, so a
            // limit of 1.2 fits all cases.
            BoxCollider* support = MakeBox("support", {0, 0.25f, 0}, {1, 1.5f, 1});
            if (supportIsBody) support->Owner().Add<Body>();
            const Handle<Collider> all[] = {ground, resting, support};
            StepSeconds(3);
            // The box has to be asleep before the act; one still awake would fall anyway and prove
            // nothing about waking.
            ASSERT_TRUE(body->IsResting());
            ASSERT_NEAR(PositionOf(body).y, 1.5, 0.02);
            each.act(*support);
            StepSeconds(3);
            EXPECT_LT(PositionOf(body).y, 1.2);
            EXPECT_TRUE(body->IsResting());
            for (const Handle<Collider>& any : all)
                if (any) DestroyNow(&any->Owner());
        }
    }
}

TEST_F(BodyTest, SlidesOverSeamsWithoutAHop) {
    const auto slide = [&](const char* ground) {
        // Each start lies 0.4 further on, up to 4.4 of a tile's 5, and is turned 15 degrees more,
        // so the wreck meets the seams at many places and angles.
        for (int start = 0; start < 12; ++start) {
            SCOPED_TRACE(testing::Message() << ground << ", start " << start);
            const auto part = static_cast<float>(start);
            Body* wreck = MakeCrate("wreck", {0, 1.2f, part * 0.4f}, 1000, {2, 1, 4});
            wreck->GetTransform().SetRotation(Quaternion::Euler(part * 2, part * 15, part));
            wreck->SetVelocity({1, 0, 25});
            // Lets the wreck land and lie flat before heights count. Its centre is then at 0.5, so
            // the limit of 0.55 leaves no room for a hop.
            StepSeconds(1);
            float highest = 0;
            for (int i = 0; i < 120; ++i) {
                Step();
                highest = std::max(highest, PositionOf(wreck).y);
            }
            EXPECT_LT(highest, 0.55);
            EXPECT_GT(PositionOf(wreck).z, 40);
            DestroyNow(&wreck->Owner());
        }
    };
    SceneObject* tiles = SceneObject::Create("tiles");
    for (int x = -2; x <= 2; ++x)
        for (int z = -2; z < 16; ++z) MakeBox("tile", {x * 5.f, -0.5f, z * 5.f}, {5, 1, 5}, &tiles->GetTransform());
    slide("tiles");
    DestroyNow(tiles);

    std::vector<Vector3> points;
    std::vector<int> triangles;
    constexpr int Columns = 9, Rows = 40;
    for (int z = 0; z < Rows; ++z)
        for (int x = 0; x < Columns; ++x) {
            points.emplace_back(x * 2.5f - 10, 0, z * 2.5f - 10);
            if (x == 0 || z == 0) continue;
            const int corner = z * Columns + x;
            // Two triangles fill the square that ends at this point. For x = 1 and z = 1 the
            // corner is 10 and they are 10, 0, 9 and 10, 1, 0. Both wind the same way, so that
            // both face up.
            for (const int point :
                 {corner, corner - Columns - 1, corner - 1, corner, corner - Columns, corner - Columns - 1})
                triangles.push_back(point);
        }
    SceneObject::Create("mesh")->Add<MeshCollider>()->SetMesh(points, triangles);
    slide("mesh");
}
