/*
 * Checks the ways by which a powerup reaches the player: pickups and activators on the road, the
 * storage with its button, the start powerup and rewards for points. The first fixture sets single
 * props on a plane and overrides their fields with JSON. The second plays a whole ride and
 * replaces the executors of ShowItem and ShowTimedItem with counters, so that a granted item only
 * raises a number.
 */
#include <fstream>

#include "SetFields.h"
#include "combat/CarsOnAPlaneTest.h"
#include "combat/pickups/PowerupActivator.h"
#include "combat/pickups/PowerupSpawner.h"
#include "combat/powerups/PowerupStorage.h"
#include "combat/powerups/Shield.h"
#include "engine/graphics/Shape.h"
#include "engine/ui/controls/Button.h"
#include "ride/RideSceneTest.h"
#include "ride/police/Pursuit.h"
#include "ui/ride/hud/PowerUpButton.h"

namespace Vrumble {

namespace {

using ScoreSystem::Score;

class PowerupPickupTest : public CarsOnAPlaneTest {
protected:
    static PowerupSpawner& PlacePickup(const char* fields) {
        auto& pickup = *Place("Powerups/Pickup").Get<PowerupSpawner>();
        SetFields(pickup, fields);
        return pickup;
    }
    static std::int64_t Collected() { return Score::CurrentGame().GetStats("collect.powerup"); }
};

TEST_F(PowerupPickupTest, GivesOnceToTheLivingPlayerAndComesBack) {
    PowerupSpawner& pickup =
        PlacePickup(R"({ "typeNames": [{ "value": "Shield" }], "respawnable": true, "respawnTime": 2 })");
    VehicleController& cop = MakeCop({});
    StepSeconds(0.2);
    // The cop is removed before the wreck is made in the same place; otherwise the two cars would
    // overlap on the pickup.
    DestroyNow(&cop.Owner());
    MakePlayer().Crash(DamageSource::FromName("test"));
    StepSeconds(0.2);
    ASSERT_TRUE(pickup.Offered()) << "neither the police nor a wreck take it";

    VehicleController& player = MakePlayer();
    StepSeconds(0.2);
    EXPECT_EQ(Collected(), 1);
    EXPECT_GT(player.Hull().Armor(), Shield::ShieldArmor) << "without a storage it acts at once";
    EXPECT_FALSE(pickup.GetInChildren<Shape>());

    // The car has not moved off the pickup, so it takes the powerup again as soon as that returns
    // after its 2 s. This time there is a storage, which keeps it instead of letting it act.
    const auto& storage = *player.Owner().Add<PowerupStorage>();
    StepSeconds(2);
    EXPECT_EQ(Collected(), 2);
    EXPECT_TRUE(storage.HasPowerup());
}

TEST_F(PowerupPickupTest, MisspeltPowerupIsToldWithItsFile) {
    const PowerupSpawner& misspelt = PlacePickup(R"({ "typeNames": [{ "value": "Sheild" }] })");
    const PowerupSpawner& empty = PlacePickup(R"({ "typeNames": [], "allowAnyExistingPowerup": false })");
    auto& activator = *Place("Props/Cone").Add<PowerupActivator>();
    SetFields(activator, R"({ "typeName": "Repare" })");
    Step(3);
    activator.Activate();
    // The two props may report in either order. The pickup with an empty list is not among the
    // errors: it offers nothing and stays silent.
    EXPECT_THAT(std::exchange(errors, {}), testing::UnorderedElementsAre(testing::ContainsRegex("Pickup.json.*Sheild"),
                                                                         testing::ContainsRegex("Cone.json.*Repare")));
    EXPECT_TRUE(misspelt.Offered()) << "any other takes its place";
    EXPECT_FALSE(empty.Offered());
}

class PowerupsInRideTest : public RideSceneTest {
protected:
    PowerupsInRideTest() {
        Score::Total().SetStats(ScoreSystem::ScoreType::Die, 2);  // then a revive comes without a question
        ride->OnGoClicked();
        StepSeconds(0.5);  // until the display's buttons are ready
        GlobalCommands::ShowItem().SetExecutor([this](IShowable&) { ++granted; });
        GlobalCommands::ShowTimedItem().SetExecutor([this](IShowable&, float) { ++granted; });
    }

    int granted = 0;
};

TEST_F(PowerupsInRideTest, ButtonWorksForEachOfThePlayersCars) {
    for (int life = 0; life < 2; ++life) {
        EXPECT_FALSE(Scenes::FindFirst<PowerUpButton>());
        auto& storage = *ride->CurrentCar()->Get<PowerupStorage>();
        storage.SetAsCurrent(Powerup::Create("Repair"), "test");
        // Cleared after the powerup is stored, so that the 1 below comes from the click alone.
        granted = 0;
        ASSERT_TRUE(Scenes::FindFirst<PowerUpButton>());
        Scenes::FindFirst<PowerUpButton>()->Get<Button>()->Click();
        EXPECT_EQ(granted, 1);
        EXPECT_FALSE(Scenes::FindFirst<PowerUpButton>());

        // This one is left unused when the car is wrecked. The next round starts by checking that
        // no button has come along to the new car.
        storage.SetAsCurrent(Powerup::Create("Repair"), "test");
        Wreck();
        StepSeconds(1);
    }
}

// The start powerup is activated once, before the loop, yet the car of the second life must be
// doubled as well. So it has to outlast its first use.
TEST_F(PowerupsInRideTest, StartPowerupIsForEachOfThePlayersCars) {
    Powerup::SetStartPowerup(Powerup::Create("BigBoy"));
    Powerup::TryActivateStartPowerup();
    for (int life = 0; life < 2; ++life) {
        StepSeconds(1);
        EXPECT_EQ(ride->CurrentCar()->GetTransform().LocalScale(), Vector3(2, 2, 2)) << life;
        Wreck();
    }
}

TEST_F(PowerupsInRideTest, NewStarAndFullPointsBarEachBringOne) {
    // The points gained here add up: 323 bring nothing, and the 324th brings the star and its
    // item. The item for the full pursuit bar is counted only after a few steps.
    Score::GainVrumblePoints("test", 323, false);
    EXPECT_EQ(granted, 0);
    Score::GainVrumblePoints("test", 1, false);
    EXPECT_EQ(granted, 1);
    Pursuit::GainPoints(Pursuit::kPointsPerRank);
    Step(4);
    EXPECT_EQ(granted, 2);
}

}  // namespace

}  // namespace Vrumble
