/*
 * Hits a car step by step and counts the particle systems under its damage effect, which must grow
 * with the damage and vanish with a repair.
 */
#include "DrivenCar.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/physics/PhysicsTest.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/view/CarDamageFX.h"

using namespace Vrumble;

class DamageEffectsTest : public PhysicsTest {};

TEST_F(DamageEffectsTest, HurtCarsSmokeUntilTheyAreRepaired) {
    VehicleController& car = VehicleCatalogue::GetVehicleAsset("Sandy").CreateVehicle({});
    SimpleHull& hull = car.Hull();
    const auto hit = [&](float part) {
        car.TakeDamage({.amount = part * hull.Integrity(), .armorIgnore = 100});
        StepSeconds(0.5);
        return car.Owner().GetInChildren<CarDamageFX>()->Owner().GetAllInChildren<Particles>().size();
    };
    EXPECT_EQ(hit(0.2f), 0u);
    EXPECT_EQ(hit(0.2f), 1u);
    EXPECT_EQ(hit(0.1f), 1u);
    EXPECT_EQ(hit(0.3f), 2u);
    hull.Repair(1);
    // A hit of zero just lets half a second pass, so this sees the repair alone.
    EXPECT_EQ(hit(0), 0u);
    EXPECT_EQ(hit(0.1f), 1u) << "one more with each hit";
}
