/*
 * Checks what overlap queries, rays and lines find, and how layer masks and the choice about
 * triggers narrow it down. The tests query right after building or moving objects, without a step
 * in between, so the physics has to take in changed transforms by itself. Overlap results are
 * compared by name and in any order.
 */
#include <gmock/gmock.h>

#include "engine/physics/PhysicsTest.h"

using namespace Engine;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

using QueryTest = PhysicsTest;

std::vector<std::string> Names(const std::vector<Collider*>& colliders) {
    std::vector<std::string> names;
    for (const Collider* each : colliders) names.push_back(each->Name());
    return names;
}

}  // namespace

TEST_F(QueryTest, OverlapsFindEveryCollider) {
    Body* car = MakeCrate("car", {0, 0, 0}, 100, {2, 1, 4});
    MakeBox("roof", {0, 1, 0}, {2, 1, 2}, &car->GetTransform())->Owner().SetLayer(8);
    MakeBox("zone", {0, 0, 0}, {20, 20, 20})->SetTrigger(true);
    SceneObject* turned = SceneObject::Create("turned");
    turned->GetTransform().SetPosition({10, 0, 0});
    // The turn lays the long side along (1, 0, -1), from about (8.6, 0, 1.4) to (11.4, 0, -1.4).
    turned->GetTransform().SetRotation(Quaternion::Euler(0, 45, 0));
    turned->Add<BoxCollider>()->SetSize({4, 1, 0.1f});

    // The sphere sits at the seam between the car's top and the roof's underside, both at 0.5, and
    // inside the zone.
    EXPECT_THAT(Names(Physics::OverlapSphere({0, 0.5f, 0}, 0.1f)), UnorderedElementsAre("car", "roof", "zone"));
    EXPECT_THAT(Names(Physics::OverlapSphere({0, 0.5f, 0}, 0.1f, AllLayers, Triggers::Ignored)),
                UnorderedElementsAre("car", "roof"));
    EXPECT_THAT(Names(Physics::OverlapSphere({0, 0.5f, 0}, 0.1f, Layers({8}))), UnorderedElementsAre("roof"));
    // Car and zone are on layer 0 and the roof on 8, so leaving out both layers leaves nothing.
    EXPECT_THAT(Names(Physics::OverlapSphere({0, 0.5f, 0}, 0.1f, ~Layers({8, 0}))), IsEmpty());
    // Near in a box along the axes, but not near.
    EXPECT_THAT(Names(Physics::OverlapSphere({11, 0, 1}, 0.3f, AllLayers, Triggers::Ignored)), IsEmpty());
    EXPECT_THAT(Names(Physics::OverlapSphere({11, 0, -1}, 0.3f, AllLayers, Triggers::Ignored)),
                UnorderedElementsAre("turned"));
    // Turned the other way, this box runs along (1, 0, 1) and crosses the thin one at its centre,
    // 1.41 away and within the half length of 2.
    EXPECT_THAT(Names(Physics::OverlapBox({11, 0, 1}, {4, 1, 0.1f}, Quaternion::Euler(0, -45, 0), AllLayers,
                                          Triggers::Ignored)),
                UnorderedElementsAre("turned"));

    std::array<Collider*, 2> buffer{};
    // Three colliders are there but the buffer has room for two: the result counts what was
    // written.
    EXPECT_EQ(Physics::OverlapSphere({0, 0.5f, 0}, 0.1f, buffer), 2);
    EXPECT_TRUE(buffer[0] && buffer[1]);
    car->GetTransform().SetPosition({0, 0, 50});
    EXPECT_THAT(Names(Physics::OverlapSphere({0, 0.5f, 50}, 0.1f)), UnorderedElementsAre("car", "roof"));
}

TEST_F(QueryTest, RaysTellTheNearestHit) {
    MakeBox("ground", {0, -0.5f, 0}, {400, 1, 400})->Owner().SetLayer(20);
    MakeBox("zone", {0, 5, 0}, Vector3::One())->SetTrigger(true);
    Body* car = MakeCrate("car", {30, 0.5f, 0}, 100);
    BoxCollider* roof = MakeBox("roof", {0, 1, 0}, Vector3::One(), &car->GetTransform());

    // The direction has a length of 2 on purpose: distances are measured in the world, so the
    // ground is 10 away, not 5.
    auto hit = Physics::CastRay({0.3f, 10, 0}, {0, -2, 0}, 20);
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->collider->Name(), "zone");
    hit = Physics::CastRay({0.3f, 10, 0}, {0, -2, 0}, 20, AllLayers, Triggers::Ignored);
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->body, nullptr);
    EXPECT_NEAR(hit->distance, 10, 1e-3);
    EXPECT_NEAR(hit->point.y, 0, 1e-3);
    EXPECT_EQ(hit->normal, Vector3::Up());
    EXPECT_FALSE(Physics::CastRay({0.3f, 10, 0}, {0, -2, 0}, 9.9f, AllLayers, Triggers::Ignored));
    // The line runs above the ground, below the zone, which starts at 4.5, and far from the car at
    // x = 30.
    EXPECT_FALSE(Physics::CastLine({0, 0.5f, -50}, {0, 0.5f, 50}));

    hit = Physics::CastLine({0, 1.5f, 0}, {60, 1.5f, 0});
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->collider, roof);
    EXPECT_EQ(hit->body, car);
    EXPECT_EQ(hit->normal, Vector3(-1, 0, 0));
    roof->Owner().SetLayer(3);
    // Without the roof nothing is in the way, as the car below ends at a height of 1.
    EXPECT_FALSE(Physics::CastLine({0, 1.5f, 0}, {60, 1.5f, 0}, ~Layers({3})));
}
