/*
 * Drives the older cars through the developers' test scene and checks how abilities, powerups,
 * weapons, police and crashes work together there. The fixture picks a car, armours it and steers
 * it until a condition holds, so that most tests start from a moving car. The tests then force a
 * situation, such as a crash during an ability, and check that nothing is paid twice and that
 * speed, mass and the time scale return to what they were. Two long suites ride every older car,
 * and play random rides while watching the memory.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <utility>

#include "HeldMemory.h"
#include "NumberFromEnvironment.h"
#include "SetFields.h"
#include "Thumbs.h"
#include "carlogic/abilities/Teleportation.h"
#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/cars/CarDummy.h"
#include "carlogic/handlers/CarGroupLocator.h"
#include "carlogic/handlers/CarsInGameService.h"
#include "combat/pickups/PowerupSpawner.h"
#include "combat/powerups/BigBoy.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "core/commands/GlobalCommands.h"
#include "core/physics/PhysicsExtensions.h"
#include "core/storage/SaveLoader.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Wealth.h"
#include "engine/input/InputQueue.h"
#include "engine/input/Key.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collision.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/types/Json.h"
#include "engine/ui/controls/Button.h"
#include "game/RandomPlayer.h"
#include "legacy/DeveloperSceneTest.h"
#include "legacy/cartest/SelectCarMenu.h"
#include "ride/flow/GameModeService.h"
#include "ride/handlers/AICarHandler.h"
#include "ride/handlers/InputCarHandler.h"
#include "ride/police/EnemySpawner.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/menu/older/CarCatalogueService.h"
#include "ui/ride/abilities/AbilityViewService.h"
#include "ui/ride/abilities/ButtonedAbilityView.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/registry/CarGroup.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

namespace {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

class CarTestScene : public DeveloperSceneTest {
protected:
    /// Begins a ride with a car that nothing hurts.
    void Launch(const std::string& model) {
        Open("Car Test");
        Choose(model);
        // Comes before the start, so that bumps on the way can't end a test that is about
        // something else.
        Car().Hull().IncreaseArmor(SafeArmor);
        Press("Go");
    }

    /// Through the streets. False when it hasn't come about in that time.
    bool DriveUntil(const std::function<bool()>& isDone, double seconds) {
        // Counts 60 steps to the second, so 45 seconds are at most 2700 frames.
        for (int frame = 0; frame < seconds * 60 && !isDone(); ++frame) {
            thumbs.Think();
            Step();
            // The height of the car's up vector is 1 when it stands level, 0 on its side and
            // negative on its roof.
            lowestUp = std::min(lowestUp, Car().GetTransform().Up().y);
        }
        // Asks once more after the loop, so a condition that counts something has to bear a second
        // call without a step between.
        return isDone();
    }

    static Button& AbilityButton() {
        // The cast to a reference throws if the car's ability has no button, instead of returning
        // null.
        return *dynamic_cast<ButtonedAbilityView&>(*Scenes::FindFirst<AbilityViewService>()->CurrentView()).UseButton();
    }
    // Waits until the button is ready again and the car is fast enough, so it can be called
    // repeatedly. The ASSERT leaves only this helper: after a failure the calling test goes on.
    void UseAbility() {
        ASSERT_TRUE(
            DriveUntil([] { return AbilityButton().IsInteractable() && Car().GetOldEngine().Speed() > 10; }, 40));
        Tap(AbilityButton());
    }

    static constexpr float SafeArmor = 10000;
    Thumbs thumbs;
    float lowestUp = 1;
};

class LongOlderCar : public CarTestScene, public testing::WithParamInterface<const char*> {};

TEST_P(LongOlderCar, RidesUsesItsAbilityAndIsPaidOnce) {
    Launch(GetParam());
    EnemySpawner& police = *Scenes::FindFirst<EnemySpawner>();
    // With the spawner stopped and the scene's own police car removed, nobody disturbs the first
    // part, which measures the driving.
    police.StopSpawning();
    DestroyNow(&Scenes::FindFirst<AICarHandler>()->Owner());
    float turned = 0, way = 0;
    Vector3 heading = Car().GetTransform().Forward(), place = Car().GetTransform().Position();
    EXPECT_TRUE(DriveUntil(
        [&] {
            const Vector3 now = Car().GetTransform().Forward();
            // Adds up the change of direction from frame to frame without its sign, so curves to
            // the left and to the right don't cancel out. exchange() hands over the old heading
            // and keeps the new one.
            turned += std::abs(PhysicsExtensions::AngleTo(Vector3(), std::exchange(heading, now), now));
            way += (std::exchange(place, Car().GetTransform().Position()) - Car().GetTransform().Position()).Length();
            // A full turn and 240 metres together rule out a car that only circles or only rolls
            // straight on.
            return turned > 360 && way > 240;
        },
        45))
        << way << " m";
    // An up vector of 0.5 is a tilt of 60 degrees, so the car must never have leaned that far.
    EXPECT_GT(lowestUp, 0.5f);

    // The police are needed again for the ramming at the end.
    police.Init(Car());
    for (int use = 0; use < 2; ++use) {
        UseAbility();
        // The button is locked right after its use. The second round therefore also shows that it
        // comes back.
        EXPECT_FALSE(AbilityButton().IsInteractable());
    }
    StepSeconds(4.5);

    Car().TurnOff();
    StepSeconds(2);
    // Gives the pickup something to repair. Without damage the check for 0 below would prove
    // nothing.
    Car().GetOldHull().AddDamageTaked(10);
    auto* pickup = Instantiate(*Assets::Load<SceneObject>("Prefabs/Powerups/Pickup"), Car().GetTransform().Position());
    // Limits the pickup to one kind, as another powerup would leave the damage as it is.
    SetFields(*pickup->GetInChildren<PowerupSpawner>(), R"({"typeNames": [{"value": "Repair"}]})");
    StepSeconds(0.3);
    EXPECT_EQ(Car().Hull().TakedDamage(), 0);

    // It waits for the police. Once they ram it, it has the last of its hull.
    for (const PowerupSpawner* other : Scenes::FindAll<PowerupSpawner>()) Destroy(&other->Owner());
    StepSeconds(8);  // what it has picked up on its way is over
    bool isRammed = false;
    const auto notePolice = [&](const Collision& hit) {
        // Collisions with anything outside the police group don't count, and once set the flag
        // stays set.
        isRammed |= VehicleRegistry::IsRegisteredInGroup(hit.body, CarGroup::Cop);
    };
    Car().OnVrumble().Subscribe(notePolice).KeepForever();
    for (int second = 0; second < 90 && !isRammed; ++second) StepSeconds(1);
    ASSERT_TRUE(isRammed);
    // The armour from Launch() has to go first, or the car would outlast the police. The damage on
    // the next line then leaves it with 1 point.
    Car().GetOldHull().SetArmor(0);
    Car().GetOldHull().AddDamageTaked(Car().Hull().IntegrityRemains() - 1);
    for (int second = 0; second < 90 && !Car().IsDestroyed(); ++second) StepSeconds(1);
    // Leaves time for a second payment or a late change of the time scale to show itself before
    // the checks.
    StepSeconds(6);
    EXPECT_EQ(Score::GetTotal(ScoreType::Die), 1);
    // The score and the garage count crashes separately, so both have to show exactly one.
    EXPECT_EQ(Garage::GetCarInfo(GetParam())->crashes, 1);
    EXPECT_EQ(Time::Scale(), 1);
}

INSTANTIATE_TEST_SUITE_P(Long, LongOlderCar,
                         testing::Values("Brazzock", "Juggernaut", "Loo", "Loverboy", "Mamba", "Molerat", "Muddy",
                                         "Sandy", "Stag", "Truckster", "Vectorean"),
                         [](const auto& model) { return std::string(model.param); });

TEST_F(CarTestScene, ACarThatFallsOutOfTheWorldCrashesAndIsPaidOnce) {
    Launch("Stag");
    EXPECT_EQ(CarsInGameService::Instance()->Player()->Car(), &Car());
    EXPECT_THAT(VehicleRegistry::GetGroup(CarGroup::Player), testing::ElementsAre(&Car()));
    Car().TurnOff();
    StepSeconds(2.3);
    // Taken after the car has come to rest, so that only the fall can change the points.
    const std::int64_t before = Score::CurrentGame().VrumblePoints();
    Car().GetTransform().SetPosition({0, -30, 0});
    StepSeconds(6);

    EXPECT_TRUE(Car().Hull().IsDestroyed());
    EXPECT_EQ(Score::GetTotal(ScoreType::Die), 1);
    // The exact difference matters: a crash that was paid twice would exceed it.
    EXPECT_EQ(Score::CurrentGame().VrumblePoints() - before, 2);
    EXPECT_EQ(Scenes::FindFirst<AbilityViewService>()->CurrentView(), nullptr);
    Press("Again");
    // The new ride has to start with an intact car and not with the wreck.
    EXPECT_FALSE(Car().IsDestroyed());
}

TEST_F(CarTestScene, AShockWaveLetsItsCarGoOnButLaunchesNoWreck) {
    Launch("Molerat");
    UseAbility();
    // The ability switches the ignition off, and the next line waits for it to come back by
    // itself.
    EXPECT_FALSE(Car().Ignition());
    EXPECT_TRUE(DriveUntil([] { return Car().Ignition() && Car().GetOldEngine().Speed() > 10; }, 5));

    UseAbility();
    // Crashes while the ignition is still off from the ability. When the effect ends, it must not
    // start the engine of a wreck.
    Car().Crash(DamageSource::FromName("test"));
    StepSeconds(3);
    EXPECT_FALSE(Car().Ignition());
}

TEST_F(CarTestScene, SlowMotionLeavesAPauseAloneAndEndsWithItsCar) {
    Launch("Sandy");
    // Slow motion changes more than the time scale, so the damping from before is kept for the
    // last check.
    const float drag = Car().GetBody()->AngularDrag();
    UseAbility();
    EXPECT_EQ(Time::Scale(), 0.5f);
    Press("Edit Car");
    // Long enough for an effect that ignored the pause to run out and set the time going again.
    // The scale has to stay 0.
    StepSeconds(6);
    EXPECT_EQ(Time::Scale(), 0);
    Press("Car Apply");
    // Half speed, not full: the ability goes on where the pause interrupted it.
    EXPECT_EQ(Time::Scale(), 0.5f);

    Car().Crash(DamageSource::FromName("test"));
    // No step lies between the crash and this check, so the effect has to end at once and not in a
    // later frame.
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_EQ(Car().GetBody()->AngularDrag(), drag);
}

TEST_F(CarTestScene, AConfigurationThatIsAppliedDuringPowerupsHoldsAfterThem) {
    Launch("Juggernaut");
    UseAbility();
    const auto large = Powerup::Create<BigBoy>();
    large->TrySetTarget(Car());
    large->Activate(Powerup::ActivateOptions(5));
    auto& handler = *Car().Get<InputCarHandler>();
    // A copy, so the handler's own configuration stays as it is until ApplyConfig().
    CarConfig config = *handler.GetConfig();
    config.engine.maxSpeed = 10;
    config.rigidbody.mass = 1000;
    handler.ApplyConfig(config);
    // The new values are 10 and 1000, yet the car has to show more than 14 and 2000, as both
    // powerups still work on top of them.
    EXPECT_GT(Car().GetEngine().MaxSpeed(), 14);
    EXPECT_GT(Car().GetBody()->Mass(), 2000);

    Car().TurnOff();
    StepSeconds(12);
    // Once the effects are over the car has to hold the new configuration. Values remembered from
    // before the powerups would bring back the old one.
    EXPECT_NEAR(Car().GetEngine().MaxSpeed(), 10, 0.01);
    EXPECT_NEAR(Car().GetBody()->Mass(), 1000, 0.1);
}

TEST_F(CarTestScene, ATeleportLooksForRoomWhereItsPlaceIsTaken) {
    Launch("Loo");
    Car().TurnOff();
    StepSeconds(1);
    Car().GetTransform().SetPositionAndRotation({0, 30, 0}, {});
    // With its centre at z = 25 and these sizes the wall covers x from -3 to 3 and z from 20 to
    // 30, straight ahead of the car.
    auto* wall = SceneObject::Create("Wall")->Add<BoxCollider>();
    wall->SetSize({6, 4, 10});
    wall->GetTransform().SetPosition({0, 1, 25});

    Car().Get<Teleportation>()->Activate();
    // Activating alone doesn't move the car yet; the loop below gives it up to 60 frames for that.
    EXPECT_EQ(Car().GetTransform().Position().z, 0);
    for (int frame = 0; frame < 60 && Car().GetTransform().Position().z < 10; ++frame) Step();
    const Vector3 place = Car().GetTransform().Position();
    EXPECT_GT(place.z, 20);
    // Either beside the wall, 0.9 beyond its side at 3, or behind it, 2.4 beyond its end at 30.
    // Anything between would leave the car in the wall.
    EXPECT_TRUE(std::abs(place.x) >= 3.9f || place.z >= 32.4f) << place.x << " " << place.z;
}

TEST_F(CarTestScene, TheOlderPoliceCarChasesAndBothExtrasCrashByTheirOwnRules) {
    Launch("Stag");
    Car().TurnOff();
    // Handles instead of references, since they become empty when their car is destroyed, which
    // the checks at the end rely on.
    const Handle<CarBehaviour> deputy = Scenes::FindFirst<AICarHandler>()->Get<CarBehaviour>();
    const Handle<CarBehaviour> dummy = Scenes::FindFirst<CarDummy>();
    bool rammed = false;
    Car()
        .OnVrumble()
        .Subscribe([&](const Collision& hit) { rammed |= hit.body && hit.body->Get<AICarHandler>(); })
        .KeepForever();
    StepSeconds(7);
    EXPECT_TRUE(rammed);
    EXPECT_GT(Score::GetTotal(ScoreType::VrumbleCars), 0);

    dummy->GetTransform().SetPosition(Car().GetTransform().Position() + Vector3(0, 3, 0));
    dummy->Crash(DamageSource::FromName("in sight"));
    deputy->GetTransform().SetPosition({500, 0, 0});
    deputy->Crash(DamageSource::FromName("out of sight"));
    // Two frames are enough for the distant police car to vanish, while the wreck close to the
    // player has to stay.
    Step(2);
    EXPECT_FALSE(deputy);
    ASSERT_TRUE(dummy);
    // The near wreck is cleared away as well, but only after about ten seconds.
    StepSeconds(10.1);
    EXPECT_FALSE(dummy);
}

TEST_F(CarTestScene, ATurretFiresAtTheOlderPoliceCarAndNotAtItsOwn) {
    Open("Car Test");
    Choose("Brazzock");
    const CarBehaviour& deputy = *Scenes::FindFirst<AICarHandler>()->Get<CarBehaviour>();
    StepSeconds(1);
    GlobalCommands::PlayerShoot().Execute();
    StepSeconds(0.6);
    EXPECT_GT(deputy.Hull().TakedDamage(), 0);
    // The turret sits on the player's car, so its own hull is the nearest thing it could hit by
    // mistake.
    EXPECT_EQ(Car().Hull().TakedDamage(), 0);
}

TEST_F(CarTestScene, AnOlderCarTakesAWeaponFromACrateAndLosesItInItsCrash) {
    Launch("Stag");
    Car().TurnOff();
    Instantiate(*Assets::Load<SceneObject>("Prefabs/Weapons/Crate"), Car().GetTransform().Position());
    StepSeconds(0.5);
    // Keeps a reference to the weapon system, so the check after the crash looks at the same
    // object.
    const WeaponSystemInstaller& weapons = *WeaponExtensions::TryGetWeaponSystem(Car());
    EXPECT_EQ(weapons.InstalledWeapons().size(), 1u);
    // The scene's police car has to be the one target within 20 metres. The player's own car is
    // nearer still and must not be among them.
    EXPECT_THAT(WeaponSystem::CarGroupLocator({CarGroup::Cop}).GetTargetCandidates(Car().GetTransform().Position(), 20),
                testing::SizeIs(1));

    Car().Crash(DamageSource::FromName("test"));
    EXPECT_THAT(weapons.InstalledWeapons(), testing::IsEmpty());
}

TEST_F(CarTestScene, OpenedCarsOffersTheOldControllerAndADamagedOneCountsAsMissing) {
    // Written before the scene opens, so that the list of cars already finds it.
    SaveLoader::SaveText("OpenedCars.json", R"({"Boneshaker": {"hasUsed": true}})");
    Launch("Boneshaker");
    EXPECT_NEAR(Car().GetEngine().MaxSpeed(), 27.78, 0.01);
    EXPECT_TRUE(DriveUntil([] { return Car().GetOldEngine().Speed() > 12; }, 6));

    const std::string garage = GeneralJson::Write(Wealth::Total().GetGarage());
    // The text breaks off in the middle of a key, so it can't be read as JSON.
    SaveLoader::SaveText("OpenedCars.json", R"({"Boneshaker": {"hasU)");
    // Eleven is the number of older cars in the suite above, so the extra one is gone again.
    EXPECT_EQ(CarCatalogueService().GetPlayableCars().size(), 11u);
    EXPECT_EQ(SaveLoader::LoadText("OpenedCars.json"), "");
    // The garage was written out before the damage and has to match letter for letter, so the
    // broken file costs the player nothing.
    EXPECT_EQ(GeneralJson::Write(Wealth::Total().GetGarage()), garage);
    errors.clear();
}

class LongCarTestScene : public DeveloperSceneTest {};

TEST_F(LongCarTestScene, RandomRidesLeaveNothingBehind) {
    const int rides = NumberFromEnvironment("VRUMBLE_RIDES", 100);
    double warm = 0;
    // Loads everything beforehand, or a resource first used in a late ride would look like a leak.
    LoadAllResources();
    Open("Car Test");
    for (int ride = 0; ride < rides; ++ride) {
        Press("Cars");
        // Takes the cars in turn: ride 13 presses twice, as 13 % 11 = 2.
        for (int step = 0; step < ride % 11; ++step) Press("Next");
        Press("Close");
        Press("Go");
        // Seeded with the number of the ride, so a ride that fails can be played again.
        RandomPlayer player(ride);
        for (int frame = 0; frame < 20 * 60; ++frame) {
            player.Act();
            if (frame % 45 == 0) InputQueue::TapKey(Key::Up);
            // Pauses halfway through the 1200 frames, unless the ride is paused already, so that
            // rides are also left from a pause.
            if (frame == 600 && Time::Scale() > 0) Scenes::FindFirst<GameModeService>()->OnPauseButtonClicked();
            Step();
            // The random presses may lead out of the scene or open another one, which ends this
            // ride early.
            if (!Scenes::FindFirst<SelectCarMenu>() || Scenes::Open().size() > 1) break;
        }
        InputQueue::ReleaseAll();
        Open("Car Test");
        // Neither slow motion nor a pause may reach the next ride.
        ASSERT_EQ(Time::Scale(), 1) << "ride " << ride;
        // Empties the collected lines, which would otherwise grow with every ride and count as
        // held memory.
        lines = {};
        // The first half of the rides fills whatever is kept on purpose. With 100 rides the
        // measure is taken after the 51st, and the other 49 may add less than 500,000 bytes.
        if (ride == rides / 2) warm = HeldMemory();
    }
    std::printf("%.0f bytes more after the second half of the rides\n", HeldMemory() - warm);
    EXPECT_LT(HeldMemory() - warm, 500'000);
}

}  // namespace

}  // namespace Vrumble
