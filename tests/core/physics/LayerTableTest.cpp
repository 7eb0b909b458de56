/*
 * Checks which layers collide, first in the table itself and then with bodies in a simulated
 * scene. The fixture hands the table to Physics before a test makes any bodies, so those bodies
 * collide by its rules.
 */
#include "core/physics/LayerTable.h"

#include "core/names/Literals.h"
#include "engine/physics/PhysicsTest.h"
#include "engine/physics/TestCar.h"

using namespace Vrumble;
using namespace Vrumble::Literals::LAYER;

namespace {

class LayerTableTest : public PhysicsTest {
protected:
    LayerTableTest() { Physics::SetLayers(LayerTable()); }
};

}  // namespace

TEST_F(LayerTableTest, EachLayerMeetsItsOwn) {
    // Both checks mask their result with this set, so layers outside it don't affect the test.
    const LayerMask all = Layers({0, UNDESTRUCTABLE, CAR, WHEEL, DESTROYED, Ghost, Ground, Road});
    const std::pair<int, LayerMask> expected[] = {
        {0, all},
        {UNDESTRUCTABLE, all & ~Layers({Ghost})},
        {CAR, Layers({0, UNDESTRUCTABLE, CAR, WHEEL, Ground, Road})},
        {WHEEL, Layers({0, UNDESTRUCTABLE, CAR, Ground, Road})},
        {DESTROYED, Layers({0, UNDESTRUCTABLE, Ground, Road})},
        {Ghost, Layers({0, Ground, Road})},
        {Ground, all},
        {Road, all},
    };
    const LayerMatrix table = LayerTable();
    for (const auto& [layer, met] : expected) {
        SCOPED_TRACE(layer);
        EXPECT_EQ(table.MetBySolids(layer) & all, met);
        // A ghost enters every trigger that a car enters.
        EXPECT_EQ(table.NoticedByTriggers(layer) & all, met & Layers({CAR}) ? met | Layers({Ghost}) : met);
    }
}

TEST_F(LayerTableTest, GhostsFallThroughWrecksAndCarsOntoTheRoad) {
    MakeGround()->Owner().SetLayer(Road);
    Body* wreck = MakeCrate("wreck", {0, 0.5f, 0}, 1000, {2, 1, 4});
    wreck->Owner().SetLayer(DESTROYED);
    // This car stands on the road as a solid one, with a second to settle before a ghost drops
    // onto it.
    const TestCar other({5, TestCar::RideHeight, 0}, {}, CAR, WHEEL);
    StepSeconds(1);
    // One ghost starts above the wreck and one above the car. Their wheels use DESTROYED, which
    // meets the road but neither cars nor wrecks.
    const TestCar overWreck({0, 3, 0}, {}, Ghost, DESTROYED), overCar({5, 3, 0}, {}, Ghost, DESTROYED);
    StepSeconds(3);
    for (const TestCar* car : {&other, &overWreck, &overCar}) {
        // Resting at ride height means that the ghosts fell through; otherwise they would lie on a
        // roof or a crate.
        EXPECT_NEAR(car->Position().y, TestCar::RideHeight, 0.02);
        EXPECT_GT(car->body->GetTransform().Up().y, 0.999);
    }
    // The wreck is 1 high, so a centre at 0.5 means that it still stands on the ground.
    EXPECT_NEAR(wreck->GetTransform().Position().y, 0.5, 0.02);
}
