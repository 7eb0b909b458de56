/*
 * Lets hazards act on police and player cars and checks who is hurt, slowed, lifted or wrecked,
 * and who is spared. One test leads both cars through the sectors of the hazard table; the others
 * place single props and look at ranges, ammunition, immunity, stopped time and clearing up. Cars
 * are often moved by setting their position, followed by a few frames in which triggers can notice
 * it.
 */
#include <algorithm>

#include "SetFields.h"
#include "combat/CarsOnAPlaneTest.h"
#include "combat/HazardSectors.h"
#include "combat/explosions/PhysicsEffects.h"
#include "combat/hazards/Cannon.h"
#include "combat/hazards/MachineGun.h"
#include "combat/hazards/Missile.h"
#include "combat/hazards/Shooter.h"
#include "combat/triggers/ForceAffector.h"
#include "combat/triggers/TriggerDamager.h"
#include "core/effects/ActiveStateEffect.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/SphereCollider.h"
#include "world/map/Sector.h"

namespace Vrumble {

namespace {

using Interactions::Shooter;

class HazardsTest : public CarsOnAPlaneTest {
protected:
    /// Props react only where a camera sees them.
    HazardsTest() {
        auto& camera = *SceneObject::Create("Camera")->Add<Camera>();
        camera.GetTransform().SetPositionAndRotation({0, 50, 0}, Quaternion::Euler(90, 0, 0));
    }

    static std::size_t CountRoots() { return Scenes::Active()->Roots().size(); }
};

TEST_F(HazardsTest, EachActsOnPoliceThatAreLedThroughItsSector) {
    using enum HazardSector::Effect;
    for (const auto& [hazard, sectorName, lane, effect] : hazardSectors) {
        // The second round builds the sector again after it was degenerated, so a hazard that was
        // used up before has to work as if new.
        for (const char* visit : {"first visit", "built anew"}) {
            SCOPED_TRACE(hazard + ", " + visit);
            SceneObject& sector = Place("Sectors/" + sectorName);
            // The player drives 14 m ahead in the same lane. At 20 m a second it is in the middle
            // after 1 s and the police car after 1.7 s, so the hazard meets the player first and
            // must still be there for the police.
            VehicleController &player = MakePlayer({lane, 0, -20}), &cop = MakeCop({lane, 0, -34});
            DriveOn(player, 20);
            DriveOn(cop, 20);
            float height = 0;
            for (int frame = 0; frame < 180; ++frame) {
                Step();
                // The highest point is kept, because a car that was lifted may be down again when
                // the drive ends.
                height = std::max(height, cop.GetTransform().Position().y);
            }
            EXPECT_FALSE(player.IsDestroyed());
            EXPECT_EQ(player.GetEngine().MaxSpeed(), 20);
            // Works in both directions: hazards that only slow or lift must not do more than 10
            // damage either.
            EXPECT_EQ(cop.Hull().TakedDamage() > 10, effect == Hurts || effect == Wrecks) << cop.Hull().TakedDamage();
            EXPECT_EQ(cop.GetEngine().MaxSpeed(), effect == Slows ? 10 : 20);
            // Read as "if it lifts, then": for the other effects the first half is already true.
            // The same holds for the wreck below.
            EXPECT_TRUE(effect != Lifts || height > 1.5f) << height;
            EXPECT_TRUE(effect != Wrecks || cop.IsDestroyed());

            sector.Get<Sector>()->Degenerate();
            for (VehicleController* car : {&player, &cop}) Destroy(&car->Owner());
            // Lets the destruction take place before the next round puts its cars on the same
            // spot.
            Step();
        }
    }
}

TEST_F(HazardsTest, AKegThrowsLooseScrapAway) {
    SceneObject& keg = Place("Hazards/PowderKeg");
    SceneObject& scrap = *SceneObject::Create("Scrap");
    scrap.SetLayer(Literals::LAYER::DESTROYED);
    // Beside the keg and a little above the ground, so a push away from it goes to the right.
    scrap.GetTransform().SetPosition({2, 0.6f, 0});
    scrap.Add<SphereCollider>();
    const Body& body = *scrap.Add<Body>();
    Step();
    keg.Get<Detonator>()->Detonate();
    Step();
    Step();
    EXPECT_GT(body.Velocity().x, 2);
    EXPECT_GT(body.Velocity().y, 2);
}

TEST_F(HazardsTest, TurretFiresUntilItsCarLeavesAndLeavesNothingBehind) {
    VehicleController& cop = MakeCop({0, 0, 8});
    // Counted with the police car but without the turret, so whatever the turret adds to the scene
    // must be gone again at the end.
    const std::size_t roots = CountRoots();
    SceneObject& turret = Place("Hazards/Turret");
    StepSeconds(1);
    EXPECT_EQ(cop.Hull().TakedDamage(), 0) << "a parked car is left alone";

    // The car is launched out of reach and then brought back, so that it enters the range as a
    // driving car.
    cop.GetTransform().SetPosition({0, 0, 40});
    StepSeconds(0.1);
    cop.Launch();
    // This is 10 m from the turret and still under fire, while the 15 m below are out of range.
    cop.GetTransform().SetPosition({6, 0, 8});
    StepSeconds(0.4);
    EXPECT_GT(cop.Hull().TakedDamage(), 0);
    cop.GetTransform().SetPosition({0, 0, 15});
    StepSeconds(0.1);
    EXPECT_FALSE(turret.GetInChildren<MachineGun>()->IsActivated());

    Destroy(&turret);
    Step(2);
    EXPECT_EQ(CountRoots(), roots);
}

TEST_F(HazardsTest, TurretWaitsForRangeAmmunitionAndTargets) {
    using enum Shooter::ShooterState;
    SceneObject& cannon = Place("Hazards/Cannon");
    auto& turret = *cannon.Get<Shooter>();
    SetFields(turret, R"({ "maxAmmo": 2, "currentAmmo": 2 })");
    int shots = 0;
    // Begins with a state that none of the checks expects, so each of them needs a change that was
    // really announced.
    Shooter::ShooterState state = Reloading;
    cannon.GetInChildren<Cannon>()->Activated().Subscribe([&] { ++shots; }).KeepForever();
    turret.OnStateChanged().Subscribe([&](auto value) { state = value; }).KeepForever();
    SetFields(turret, R"({ "reloadTime": 1, "fireTime": -0.5 })");

    Transform& target = SceneObject::Create("Target")->GetTransform();
    target.SetPosition({0, 0, 50});
    turret.InitTarget(&target);
    // Three seconds would be enough to fire, but at 50 m the turret only aims.
    StepSeconds(3);
    EXPECT_EQ(shots, 0);
    EXPECT_EQ(state, Aiming);
    target.SetPosition({0, 0, 10});
    // Time for more than two shots, so it is the ammunition that ends the firing.
    StepSeconds(5);
    EXPECT_EQ(shots, 2);
    turret.IncreaseAmmo();
    StepSeconds(3);
    EXPECT_EQ(shots, 3);
    // The turret was given a bare pointer and has to notice by itself that the target is gone.
    DestroyNow(&target.Owner());
    StepSeconds(1.2);
    EXPECT_EQ(state, WaitForTarget);
}

TEST_F(HazardsTest, NothingPushesOrFiresWhileTimeStandsStill) {
    Place("Hazards/Fan");
    Place("Hazards/Turret", {0, 0, -6});
    VehicleController& cop = MakeCop({});
    cop.Launch();
    Step(3);
    const Vector3 velocity = cop.GetBody()->Velocity();
    // Makes sure that the fan is pushing already; a car at rest would stay unchanged for the wrong
    // reason.
    ASSERT_GT(velocity.y, 0);
    Time::SetScale(0);
    Step(60);
    EXPECT_EQ(cop.GetBody()->Velocity(), velocity);
    EXPECT_EQ(cop.Hull().TakedDamage(), 0);
    Time::SetScale(1);

    // Once immune, the car gets no more lift from the fan, and its upward speed has to fall.
    PhysicsEffects::MarkAsImmune(*cop.GetBody());
    Step(3);
    EXPECT_LT(cop.GetBody()->Velocity().y, velocity.y);
}

TEST_F(HazardsTest, AFanLetsGoOfACarWhosePartEndsOrFallsOffAboveIt) {
    Place("Hazards/Fan");
    for (const bool fallsOff : {false, true}) {
        VehicleController& cop = MakeCop({8, 0, 0});
        SceneObject& part = *SceneObject::Create("Part");
        part.GetTransform().SetParent(&cop.GetBody()->GetTransform());
        // The car stands 8 m away, but this part of it is right above the fan. Its collider
        // belongs to the car's body, so the push reaches the whole car.
        part.GetTransform().SetPosition({0, 1, 0});
        part.Add<SphereCollider>();
        cop.Launch();
        Step(3);
        ASSERT_GT(cop.GetBody()->Velocity().x, 0.1f) << "the part alone brings the car into the draught";
        // The part leaves in two ways: cut loose and moved away, or destroyed on the spot, where
        // it can no longer leave the draught by moving. In both cases the fan has to forget the
        // car, or it would go on gaining speed.
        if (fallsOff) {
            part.GetTransform().SetParent(nullptr);
            part.GetTransform().SetPosition({0, 0, 30});
        } else {
            DestroyNow(&part);
        }
        StepSeconds(5);
        EXPECT_LT(cop.GetBody()->Velocity().Length(), 40) << fallsOff;
        DestroyNow(&cop.Owner());
    }
}

TEST_F(HazardsTest, CoatedWreckBlowsUpItsNeighboursButNotThePlayer) {
    Place("Hazards/FuelSpill");
    VehicleController &coated = MakeCop({}), &near = MakeCop({10, 0, 0}), &far = MakeCop({20, 0, 0});
    // Nearer to the wreck than the car that gets hurt, so it is not the distance that spares the
    // player.
    VehicleController& player = MakePlayer({-6, 0, 0});
    const float speed = coated.GetEngine().MaxSpeed();
    // Into the spill, out and in again: two visits, and each halves the top speed, which leaves a
    // quarter.
    for (const float z : {0.f, 20.f, 0.f}) {
        coated.GetTransform().SetPosition({0, 0, z});
        StepSeconds(0.1);
    }
    EXPECT_EQ(coated.GetEngine().MaxSpeed(), speed / 4) << "one coating for each visit";
    coated.Crash(DamageSource::FromName("test"));
    // At 10 m the blast still hurts, at 20 m it no longer does.
    EXPECT_EQ(near.Hull().TakedDamage(), 30);
    EXPECT_EQ(far.Hull().TakedDamage(), 0);
    EXPECT_EQ(player.Hull().TakedDamage(), 0);
}

TEST_F(HazardsTest, DamageZoneGoesByTheTagOfTheCar) {
    SetFields(*Place("Hazards/Spikes").Get<TriggerDamager>(), R"({ "allowDamageTo": 1 })");
    // Both cars stand on the spikes, equally far from the middle, so only the tag can make the
    // difference.
    VehicleController &cop = MakeCop({1.2f, 0, 0}), &player = MakePlayer({-1.2f, 0, 0});
    StepSeconds(0.1);
    EXPECT_EQ(cop.Hull().TakedDamage(), 40);
    EXPECT_EQ(player.Hull().TakedDamage(), 0);
}

TEST_F(HazardsTest, MissingGunOrMissileIsToldWithItsFile) {
    SceneObject& prop = Place("Props/Cone");
    auto& turret = *prop.Add<Shooter>();
    auto& cannon = *prop.Add<Cannon>();
    Step();
    turret.InitTarget(&MakeCop({0, 0, 8}).GetTransform());
    cannon.Activate();
    StepSeconds(1);
    // Taking the errors out leaves the list empty for the check in the fixture's destructor.
    // Exactly one message for each part is expected, although the turret goes on for a second
    // without a gun.
    EXPECT_THAT(std::exchange(errors, {}), testing::ElementsAre(testing::ContainsRegex("Cone.json.*no gun"),
                                                                testing::ContainsRegex("Cone.json.*no missile")));
}

}  // namespace

}  // namespace Vrumble
