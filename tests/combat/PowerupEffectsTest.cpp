/*
 * Puts powerups on real cars on a flat plane and checks what changes while they act and what is
 * left once they are over. The broad tests turn a car into one line of text with StateOf, run the
 * types that Timed gives and compare the text before and after. The rest follow one or two
 * powerups through simulated seconds. Activate takes either a length in seconds or a text, and
 * with a text the powerup keeps its own length.
 */
#include <algorithm>

#include "carlogic/ai/Clone.h"
#include "carlogic/ai/SimpleTargetProvider.h"
#include "combat/CarsOnAPlaneTest.h"
#include "combat/explosions/PhysicsEffects.h"
#include "combat/powerups/BigBoy.h"
#include "combat/powerups/OilLeak.h"
#include "combat/powerups/PhysicalImmunity.h"
#include "combat/powerups/Repair.h"
#include "combat/powerups/Shield.h"
#include "combat/powerups/Shrink.h"
#include "combat/powerups/SpeedUp.h"
#include "combat/triggers/OilSlick.h"
#include "core/localization/Localizer.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Format.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/effects/Particles.h"
#include "ride/police/CopAIMetadata.h"
#include "ride/police/EnemySpawner.h"
#include "ride/police/KillAll.h"
#include "vehicles/physics/PhysicalChassis.h"

namespace Vrumble {

namespace {

class PowerupEffectsTest : public CarsOnAPlaneTest {
protected:
    /// Everything that a powerup may change, and has to change back.
    static std::string StateOf(VehicleController& car) {
        // The speed is rounded to three decimals, since multiplying by a factor and dividing by it
        // again need not give back the same float.
        std::string state = Format("armour {0}, mass {1}, scale {2}, speed {3:0.000}, immune {4}, layers",
                                   car.Hull().Armor(), car.GetBody()->Mass(), car.GetTransform().LocalScale().x,
                                   car.GetEngine().MaxSpeed(), PhysicsEffects::IsImmune(*car.GetBody()));
        for (const BodyPart* part : car.Owner().GetAllInChildren<BodyPart>())
            state += Format(" {0}", part->Owner().Layer());
        for (const Renderer* renderer : car.Owner().GetAllInChildren<Renderer>())
            state += ", " + renderer->Name() +
                     (renderer->SharedMaterial() ? " in " + renderer->SharedMaterial()->Name() : "");
        return state;
    }

    // A powerup is made here only to ask whether it is instant. The type pointers are used after
    // that object is gone, so they must lead to type data that outlives it. Clone is put in by
    // hand, as it can't be had by name.
    static std::vector<const TypeInfo*> Timed() {
        std::vector<const TypeInfo*> types{&TypeOf<Clone>(), &TypeOf<PhysicalImmunity>()};
        for (const std::string& name : Powerup::GetTypeNames())
            if (const auto powerup = Powerup::Create(name); !powerup->Instant()) types.push_back(&powerup->GetType());
        return types;
    }

    static const Transform* Chased() { return EnemySpawner::GetTarget(); }
};

TEST(Resources, EveryPowerupIsPresentable) {
    for (const std::string& name : Powerup::GetTypeNames()) {
        const auto powerup = Powerup::Create(name);
        EXPECT_TRUE(powerup->GetIcon()) << "there is no Sprites/Icons/Powerups/" << name;
        EXPECT_NE(powerup->Info(), powerup->TextKey()) << "CSV/Localization.csv lacks it";
        const auto* start = Assets::Load<SceneObject>("Prefabs/Powerups/Start/" + name);
        EXPECT_TRUE(start && start->Get<AudioSource>()->Clip()) << "nothing sounds in Prefabs/Powerups/Start/" << name;
    }
}

// An unknown name still yields a powerup, of some other type, while a type that is no powerup
// yields null. The two refusals leave two errors.
TEST_F(PowerupEffectsTest, OnlySomeCanBeHadByName) {
    EXPECT_THAT(Powerup::GetTypeNames(), testing::IsSupersetOf({"Ghost", "Repair"}));
    EXPECT_NE(Powerup::Create("Clone")->TypeName(), "Clone");
    EXPECT_FALSE(Powerup::Create(TypeOf<Body>()));
    EXPECT_THAT(std::exchange(errors, {}), testing::SizeIs(2));
}

TEST_F(PowerupEffectsTest, PuffsOfTheStartFlyAlongWithTheCar) {
    VehicleController& car = MakePlayer();
    DriveOn(car, 20);
    Powerup::Create<BigBoy>()->Activate("test");
    StepSeconds(0.3);
    int seen = 0;
    for (const Particles* puffs : car.Owner().GetAllInChildren<Particles>()) {
        if (!puffs->GetTransform().Parent()->Name().starts_with("BigBoy")) continue;
        ++seen;
        // At 20 units a second the car is about 6 units on after 0.3 s, so puffs left at the
        // starting point would miss the tolerance of 2.
        EXPECT_NEAR(puffs->GetBounds().center.z, car.GetTransform().Position().z, 2);
    }
    EXPECT_EQ(seen, 1);
}

// The boost is 14 * 1.3 = 18.2; it may not stack to 23.66, nor may the 7 points of armour count
// twice. The second start comes at 3 s and is checked at 9.9 s, when the first alone would be long
// over. At 10.05 s, a little over 7 s after the second start, both values are back.
TEST_F(PowerupEffectsTest, SecondSpeedUpProlongsTheFirst) {
    VehicleController& car = MakePlayer();
    car.GetEngine().SetMaxSpeed(14);
    const float armor = car.Hull().Armor();
    for (const double wait : {3.0, 6.9}) {
        Powerup::Create<SpeedUp>()->Activate("test");
        StepSeconds(wait);
        EXPECT_FLOAT_EQ(car.GetEngine().MaxSpeed(), 18.2f);
        EXPECT_EQ(car.Hull().Armor(), armor + 7);
    }
    StepSeconds(0.15);
    EXPECT_FLOAT_EQ(car.GetEngine().MaxSpeed(), 14);
    EXPECT_EQ(car.Hull().Armor(), armor);
}

TEST_F(PowerupEffectsTest, AnyTwoLeaveTheCarAsItWas) {
    VehicleController& car = MakePlayer();
    StepSeconds(0.5);
    const std::string before = StateOf(car);
    for (const TypeInfo* first : Timed()) {
        for (const TypeInfo* second : Timed()) {
            // The second outlasts the first, and then ends inside it.
            for (const float seconds : {0.3f, 0.1f}) {
                // With 0.3 the second runs from 0.1 to 0.4 s, while the first ends at 0.3. With
                // 0.1 it is over at 0.2 s, inside the first. Undoing must therefore work in either
                // order. The last step ends at 0.5 s, past both.
                Powerup::Create(*first)->Activate(0.3f);
                StepSeconds(0.1);
                Powerup::Create(*second)->Activate(seconds);
                StepSeconds(0.4);
            }
            Step(7, 0.5);  // until the effects of the start are over
            ASSERT_EQ(StateOf(car), before) << first->name << ", then " << second->name;
            ASSERT_EQ(Chased(), &car.GetTransform()) << first->name << ", then " << second->name;
        }
    }
}

// The powerup has 1 s to run and its car is wrecked at 0.3 s. The next car is watched until 1.3 s,
// so an end that came due at 1 s would show if it touched the wrong car or the chase.
TEST_F(PowerupEffectsTest, NothingReachesTheNextCarOrTheNextRide) {
    for (const TypeInfo* type : Timed()) {
        SCOPED_TRACE(type->name);
        VehicleController& wreck = MakePlayer();
        Powerup::Create(*type)->Activate(1.f);
        StepSeconds(0.3);
        wreck.Crash(DamageSource::FromName("test"));
        VehicleController& next = MakePlayer({20, 0, 0});
        EnemySpawner::SetTarget(&next.GetTransform());
        const std::string fresh = StateOf(next);
        StepSeconds(1);
        EXPECT_EQ(StateOf(next), fresh);
        EXPECT_EQ(Chased(), &next.GetTransform());

        const auto cutShort = Powerup::Create(*type);
        cutShort->Activate("test");
        Step();
        Scenes::CloseAll();
        // One reference means that only this test still holds the powerup, so nothing else is left
        // to end it in the next scene.
        EXPECT_EQ(cutShort.use_count(), 1) << "it has ended with its scene";
        EXPECT_FALSE(Shrink::ShouldShrink());
        Scenes::Create("Next ride");
        MakeGround();
    }
}

TEST_F(PowerupEffectsTest, GrownAndShrunkCarsStandOnTheirWheelsAndDrive) {
    VehicleController &giant = MakePlayer(), &dwarf = MakeCop({20, 0, 0});
    Powerup::Create<BigBoy>()->Activate("test");
    Powerup::Create<Shrink>()->Activate("test");
    // The cop is shrunk a second time here, after the powerup, and its scale must still be 0.5 and
    // not 0.25.
    Shrink::ShrinkCar(dwarf);
    StepSeconds(1.5);
    EXPECT_EQ(giant.GetTransform().LocalScale(), Vector3(2, 2, 2));
    EXPECT_EQ(dwarf.GetTransform().LocalScale(), Vector3(0.5f, 0.5f, 0.5f)) << "a small car shrinks no further";
    for (VehicleController* car : {&giant, &dwarf}) {
        EXPECT_NEAR(car->GetTransform().Position().y, 0, 0.02);
        DriveOn(*car, 20);
        // Both are stopped again, so that the speed above 15 after 3 s must come from their own
        // engines and wheels.
        car->GetBody()->SetVelocity({});
    }
    StepSeconds(3);
    for (VehicleController* car : {&giant, &dwarf}) {
        EXPECT_GT(car->GetBody()->Velocity().z, 15);
        EXPECT_NEAR(car->GetTransform().Position().y, 0, 0.1);
    }
}

TEST_F(PowerupEffectsTest, ChasingCarKeepsWhatChangesItsSpeed) {
    MakePlayer({0, 0, 400});
    VehicleController& cop = MakeCop({});
    // Within sight and far from its target, so that the driver's own haste stays the same.
    VehicleController& target = MakeCop({0, 0, 18});
    EnemySpawner::SetTarget(&target.GetTransform());
    RiderExtensions::CreateAIRider(cop, *Assets::Load<ArcadeCopAsset>("Cars/Police/Patrol")->CopMetadata()->demeanor);
    cop.Launch();
    cop.GetBody()->SetKinematic(true);
    const auto speedSoon = [&] { return StepSeconds(0.3), cop.GetEngine().MaxSpeed(); };
    const float usual = speedSoon();

    const auto speedUp = Powerup::Create<SpeedUp>();
    ASSERT_TRUE(speedUp->TrySetTarget(cop));
    // With a usual speed of 10, the check at 0.3 s finds 13. Halving that gives 6.5, and at 0.6 s,
    // after the end, 5 is expected. So the powerup has to divide out its own factor; restoring the
    // speed it once found would undo the halving.
    speedUp->Activate(0.5f);
    EXPECT_NEAR(speedSoon(), usual * 1.3f, 0.001);
    cop.GetEngine().SetMaxSpeed(cop.GetEngine().MaxSpeed() / 2);
    EXPECT_NEAR(speedSoon(), usual / 2, 0.001);
}

// No step follows Activate, so all of this has to happen inside the calls, even for Repair, which
// is given 5 s. The spawn time can be compared exactly because the clock stands still.
TEST_F(PowerupEffectsTest, RepairAndKillAllActAtOnce) {
    VehicleController &player = MakePlayer(), &cop = MakeCop({20, 0, 0});
    player.TakeDamage({.amount = 40});
    ASSERT_LT(player.Hull().RelativeIntegrity(), 1);
    Powerup::Create<Repair>()->Activate(5.f);
    Powerup::Create<KillAll>()->Activate("test");
    EXPECT_EQ(player.Hull().RelativeIntegrity(), 1);
    EXPECT_TRUE(cop.IsDestroyed());
    EXPECT_DOUBLE_EQ(EnemySpawner::NextAvailableSpawnTime(), Time::Now() + 3);
    EXPECT_EQ(shakes, 1);
}

TEST_F(PowerupEffectsTest, OilSpinsPursuersAndDriesUp) {
    VehicleController &player = MakePlayer(), &cop = MakeCop({0, 0, -15});
    const WheelCollider& tyre = *cop.PhysicalModel()->Chassis()->Axles()[0].left;
    const FrictionCurve grip = tyre.SidewaysFriction();
    DriveOn(player, 20);
    DriveOn(cop, 20);
    Powerup::Create<OilLeak>()->Activate(1.2f);
    StepSeconds(1.7);
    EXPECT_LT(cop.GetTransform().Forward().z, 0.5f) << "it has turned";
    EXPECT_GT(cop.GetBody()->Velocity().Normalized().z, 0.9f) << "and slides on";
    EXPECT_GT(player.GetTransform().Forward().z, 0.99f);

    player.TurnOff();
    cop.TurnOff();
    StepSeconds(18.5);
    // At 20.2 s both slicks still lie there, so the grip must have come back without waiting for
    // the oil to vanish. A second later they have dried up.
    EXPECT_EQ(tyre.SidewaysFriction(), grip);
    EXPECT_EQ(Scenes::FindAll<OilSlick>().size(), 2u);
    StepSeconds(1);
    EXPECT_EQ(Scenes::FindAll<OilSlick>().size(), 0u);
}

TEST_F(PowerupEffectsTest, DecoyStaysBehindAndLuresOnlyFromTheChasedCar) {
    VehicleController &player = MakePlayer(), &other = MakeCop({20, 0, 0});
    DriveOn(player, 20);
    Powerup::Create<Clone>()->Activate("test");
    StepSeconds(1);
    const Transform* decoy = Chased();
    EXPECT_EQ(decoy->Name(), "Player Clone");
    EXPECT_LT(decoy->Position().z, 1);

    const auto inVain = Powerup::Create<Clone>();
    // The chase follows the player's decoy and not this car, so a clone of this car may neither
    // draw the chase now nor receive it when the first decoy ends.
    inVain->TrySetTarget(other);
    inVain->Activate("test");
    EXPECT_EQ(Chased(), decoy);
    StepSeconds(2.1);
    EXPECT_EQ(Chased(), &player.GetTransform());
}

}  // namespace

}  // namespace Vrumble
