/*
 * Mounts weapons on a player's car at the origin and lets them fire at cops placed around it.
 * Enter makes the car and readies its installer, Entry and Tuned supply a weapon with or without a
 * shooter, and Mount installs it and returns its controller. With a shooter the weapon picks its
 * moments itself; without one it fires only when a test calls Attack. The cops stand still unless
 * a test moves or launches them. The last two tests check the weapon assets and their map without
 * a car.
 */
#include <gmock/gmock.h>

#include "SetFields.h"
#include "combat/explosions/ExplosionDamager.h"
#include "combat/powerups/Ghost.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "combat/weapons/assets/GunAsset.h"
#include "combat/weapons/assets/PowerapableWeaponsSettings.h"
#include "combat/weapons/assets/WeaponAssetsMap.h"
#include "combat/weapons/attacks/ProjectileAttacker.h"
#include "combat/weapons/controllers/GunController.h"
#include "combat/weapons/controllers/MeleeWeaponController.h"
#include "combat/weapons/projectiles/Projectile.h"
#include "combat/weapons/shooting/ShooterAsset.h"
#include "combat/weapons/targets/ZombieBossSetter.h"
#include "combat/weapons/views/WeaponView.h"
#include "core/commands/GlobalCommands.h"
#include "core/graphics/RideCamera.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/base/Format.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/PhysicsTest.h"
#include "engine/platform/Console.h"
#include "engine/time/Time.h"
#include "ride/GameMode.h"
#include "ride/police/ArcadeCopAsset.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/damage/DamageSettings.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble::WeaponSystem {
namespace {

using testing::ElementsAre;

/// A player's car at the origin of a plane, which a camera sees from above. Its guns fire by themselves.
class WeaponsTest : public PhysicsTest {
protected:
    WeaponsTest() {
        Physics::SetLayers(LayerTable());
        MakeGround(400);
        DamageSettings::Current().ActualizeDamageProfile("Survival");
        GlobalCommands::ShakeCamera().SetExecutor([] {});
        auto* camera = SceneObject::Create("Camera")->Add<Camera>();
        camera->SetOrthographic(true);
        camera->SetOrthographicSize(30);
        camera->GetTransform().SetPositionAndRotation({0, 50, 0}, Quaternion::Euler(90, 0, 0));
        RideCamera::SetCurrent(camera);
        Enter("Juggernaut");
    }

    void Enter(const std::string& model) {
        // The former car has to go first, because the new one is made in the same place at the
        // origin. On the first call the handle is still empty.
        if (car) DestroyNow(&car->Owner());
        car = &VehicleCatalogue::GetVehicleAsset(model).CreateVehicle({});
        VehicleRegistry::RegisterPlayer(car);
        installer = WeaponExtensions::TryGetWeaponSystem(*car);
        // Without this the car itself would be among the targets of its own guns.
        installer->ExcludeSelf();
        installer->SetTargetSeeker(TargetSeeker::AITargetSeeker());
        installer->SetAllowManualShooting(false);
        car->Launch();
        StepSeconds(0.5);
    }

    static VehicleController& Cop(Vector3 position, std::string_view model = "Patrol") {
        auto& cop =
            Assets::Load<ArcadeCopAsset>("Cars/Police/" + std::string(model))->CreateVehicle({.place = position});
        VehicleRegistry::TryRegisterVehicle(cop, CarGroup::Cop);
        return cop;
    }

    static WeaponEntry Entry(const std::string& name) {
        return {Assets::Load<WeaponAsset>("Weapons/" + name), Assets::Load<ShooterAsset>("Weapons/Shooters/" + name)};
    }
    /// A minigun with other tuning; without `shooter` it has none.
    static WeaponEntry Tuned(const std::string& data, const std::string& shooter = "") {
        // Works on copies, because a loaded asset is shared and the changed numbers would reach
        // other tests. Only the fields named in the JSON change; the rest stay as in the Minigun.
        WeaponEntry entry{Assets::Copy(*Entry("Minigun").weaponAsset), nullptr};
        SetFields(*entry.weaponAsset, R"({"data": )" + data + "}");
        // An empty text means no shooter at all, whereas "{}" gives an unchanged copy of the
        // Minigun's.
        if (shooter.empty()) return entry;
        entry.shooterAsset = Assets::Copy(*Entry("Minigun").shooterAsset);
        SetFields(*entry.shooterAsset, shooter);
        return entry;
    }

    template <class T = GunController>
    T& Mount(const WeaponEntry& entry) {
        EXPECT_TRUE(installer->TryInstallWeapon(entry, true));
        // Both ways of going wrong throw: at(0) when nothing is installed, and the cast to a
        // reference when the controller is of another kind than T.
        return dynamic_cast<T&>(*installer->InstalledWeapons().at(0).weapon);
    }
    static bool IsHurt(const VehicleController& vehicle) { return vehicle.Hull().TakedDamage() > 0; }
    bool IsArmed() const { return !installer->InstalledWeapons().empty(); }

    Handle<VehicleController> car;
    Handle<WeaponSystemInstaller> installer;
    DisposableSet listening;
};

TEST_F(WeaponsTest, GunCountsItsRoundsAndGoesWhenTheyAreSpent) {
    GunController& gun = Mount(Tuned(R"({"clipSize": 5, "ammoSize": 12, "attackRate": 60, "reloadTime": 1})"));
    std::vector<std::string> heard;
    listening.Add(
        gun.AmmoChenged().Subscribe([&](int clip, int storage) { heard.push_back(Format("{0} {1}", clip, storage)); }));
    listening.Add(gun.ClipEnded().Subscribe([&] { heard.push_back("clip ended"); }));
    EXPECT_EQ(int(gun.Reload()), 3) << "a full clip";
    // Tries twice a second, while a rate of 60 a minute allows one shot a second. Of the eleven
    // tries, those at 0, 1, 2, 3 and 4 s fire and empty the clip of 5; the other 7 of the 12
    // rounds stay in storage.
    for (int half = 0; half < 11; ++half, StepSeconds(0.5)) gun.Attack();
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre("4 7", "3 7", "2 7", "1 7", "0 7", "clip ended", "clip ended"));

    EXPECT_EQ(gun.Reload(), ReloadResult::ReloadStarted);
    // An interrupted reload keeps its progress but does not go on by itself. After 0.6 s and a
    // pause, another 0.45 s make 1.05 s, just over the reload time of 1 s. Five rounds move to the
    // clip and leave 2.
    StepSeconds(0.6);
    gun.InterruptReload();
    StepSeconds(2);
    EXPECT_FALSE(gun.CanAttack());
    gun.Reload();
    StepSeconds(0.45);
    EXPECT_THAT(heard, ElementsAre("5 2"));

    const Handle<WeaponView> view = &gun.View();
    // Seven rounds are left: five shots, a reload and two more shots, 8 turns of at most 12.
    // IsArmed is asked before the gun is touched, since the reference is no longer valid once the
    // weapon is gone. The cast to void gives both branches the same type.
    for (int second = 0; second < 12 && IsArmed(); ++second, StepSeconds(1.1))
        gun.HasAmmoInClip() ? gun.Attack() : void(gun.Reload());
    EXPECT_FALSE(IsArmed());
    EXPECT_FALSE(view->GetTransform().Parent()) << "it has fallen off";
    StepSeconds(10);
    EXPECT_FALSE(view);
}

TEST_F(WeaponsTest, ShooterKeepsItsGaps) {
    // A rate of 300 a minute puts the shots of a burst 0.2 s apart: 0.9, 1.1 and 1.3 s. The fourth
    // opens the next burst at 2.1 s and is the last round. No cop is there, as the dummy aimer
    // needs no target.
    GunController& gun = Mount(Tuned(R"({"clipSize": 4, "ammoSize": 4, "attackRate": 300})",
                                     R"({"useDummyAimer": true, "shooterStats": {"idleGap": 0.2, "attackGap": 0.3,
                                         "burstLength": 3, "burstInterval": 0.1}})"));
    const double start = Time::Now();
    std::vector<double> shots;
    listening.Add(gun.AmmoChenged().Subscribe([&](int, int) { shots.push_back(Time::Now() - start); }));
    // Steps of a millisecond, 3 s in all, keep the error of the measured times well within the
    // tolerance of 0.015.
    Step(3000, 0.001);
    EXPECT_THAT(shots, testing::Pointwise(testing::DoubleNear(0.015), {0.9, 1.1, 1.3, 2.1}));
    EXPECT_FALSE(IsArmed()) << "it goes inside its own reload";
}

TEST_F(WeaponsTest, HandFiredGunReloadsThoughItsLastShotEndsTheTarget) {
    Cop({0, 0, 8});
    installer->SetAllowManualShooting(true);
    GunController& gun = Mount(Tuned(R"({"clipSize": 1, "ammoSize": 2, "damage": 500})", "{}"));
    const auto shooter = installer->InstalledWeapons()[0].shooter;
    StepSeconds(2);
    ASSERT_EQ(shooter->CurrentState(), Shooter::State::ReadyToShoot);
    EXPECT_EQ(gun.CurrentAmmoInClip(), 1) << "it waits for the button";
    // The only round in the clip destroys the cop. The gun must then load its second and last
    // round with no target in sight, and firing that one makes the weapon go.
    shooter->ExecuteShootCommand();
    StepSeconds(2);
    EXPECT_TRUE(VehicleRegistry::GetGroup(CarGroup::Cop).empty());
    EXPECT_TRUE(gun.CanAttack());
    shooter->ExecuteShootCommand();
    StepSeconds(1);
    EXPECT_FALSE(IsArmed());
}

TEST_F(WeaponsTest, HandFiredGunTakesAPressBeforeItAims) {
    Cop({0, 0, 8});
    installer->SetAllowManualShooting(true);
    const GunController& gun =
        Mount(Tuned(R"({"clipSize": 9, "damage": 0})", R"({"shooterStats": {"burstLength": 1}})"));
    const auto shooter = installer->InstalledWeapons()[0].shooter;
    for (int left = 8; left > 5; --left) {  // at a new target first, then after each burst
        // Waits for the state before aiming, but for 60 frames at most, so that a shooter that
        // never gets there fails the test instead of hanging it. The damage of 0 keeps the cop
        // alive as a target for all three presses.
        for (int frame = 0; frame < 60 && shooter->CurrentState() != Shooter::State::ReadyToAim; ++frame) Step();
        ASSERT_TRUE(gun.CanAttack());
        shooter->ExecuteShootCommand();
        Step(3);
        EXPECT_EQ(gun.CurrentAmmoInClip(), left);
    }
}

// Tries every ordered pair, a weapon after itself too. Just one may be installed afterwards, and
// it must be the newer. Two of the models come with a weapon of their own, which has to give way
// as well.
TEST_F(WeaponsTest, EachWeaponReplacesEachOnEveryCar) {
    const auto all = PowerapableWeaponsSettings::Current().GetAvailables(WeaponCollectionType::Freeride);
    ASSERT_FALSE(all.empty());
    for (const auto& [model, asset] : VehicleCatalogue::PlayableVehicles()) {
        Enter(model);
        EXPECT_EQ(IsArmed(), model == "Brazzock" || model == "Vectorean") << model;
        for (const WeaponEntry& old : all) {
            for (const WeaponEntry& next : all) {
                ASSERT_TRUE(installer->TryInstallWeapon(old, true) && installer->TryInstallWeapon(next, true)) << model;
                ASSERT_EQ(installer->InstalledWeapons().size(), 1u);
                ASSERT_EQ(installer->InstalledWeapons()[0].weapon->Data().name, next.weaponAsset->Data().name);
            }
        }
    }
}

TEST_F(WeaponsTest, EachGunWrecksThreePatrolsAndSparesItsOwnCar) {
    for (const char* model : {"Mamba", "Truckster"}) {
        for (const std::string name : {"Minigun", "Flamethrower", "Cannon", "Rockets", "Grenades"}) {
            Enter(model);
            Mount(Entry(name));
            // Behind, to the right and ahead on the left, so that the guns have to turn. Each cop
            // gets up to 8 s and is removed before the next comes. The close range also shows
            // whether blasts reach the car that fired.
            for (const Vector3 place : {Vector3(0, 0, -9), Vector3(8, 0, 1), Vector3(-5, 0, 7)}) {
                VehicleController& cop = Cop(place);
                for (int i = 0; i < 80 && !cop.IsDestroyed(); ++i) StepSeconds(0.1);
                EXPECT_TRUE(cop.IsDestroyed()) << name << " on " << model << " at " << place.x;
                DestroyNow(&cop.Owner());
            }
            EXPECT_FALSE(IsHurt(*car)) << name;
        }
    }
}

TEST_F(WeaponsTest, MinesOutliveTheirCarAndGoOffOnce) {
    GunController& layer = Mount({Entry("Mines").weaponAsset, nullptr});
    for (const float x : {-15.f, 0.f, 15.f}) {
        car->GetTransform().SetPosition({x, 0, 0});
        layer.Attack();
        // Gives the weapon time between two attacks, and lets each mine settle before the car is
        // moved on to the next place.
        StepSeconds(1);
    }
    DestroyNow(&car->Owner());
    for (const float x : {-15.f, 0.f, 15.f}) {
        // The mines lie about 3 units behind where the car stood, so each cop is put right on top
        // of one. It must die although the car that laid the mine no longer exists.
        const VehicleController& cop = Cop({x, 0, -3});
        StepSeconds(0.2);
        EXPECT_TRUE(cop.IsDestroyed()) << x;
    }
    EXPECT_TRUE(Scenes::FindAll<Projectile>().empty());
}

TEST_F(WeaponsTest, MinesStayWithAPlayerWhoGetsAnotherCar) {
    GunController& layer = Mount({Entry("Mines").weaponAsset, nullptr});
    layer.Attack();
    car->Crash(DamageSource::FromName("test"));
    // The new car is made on top of the mine that the old one laid. The mine has to know it as the
    // same player's and stay.
    VehicleController& revived =
        VehicleCatalogue::GetVehicleAsset("Juggernaut").CreateVehicle({.place = Vector3(0, 0, -3)});
    VehicleRegistry::RegisterPlayer(&revived);
    StepSeconds(0.2);
    ASSERT_FALSE(Scenes::FindAll<Projectile>().empty()) << "he has set it off";
    revived.GetTransform().SetPosition({20, 0, 0});

    const Body* wrecker = nullptr;
    VehicleController& cop = Cop({0, 0, -3});
    listening.Add(cop.Crashed().Subscribe([&](const DamageSource& source) { wrecker = source.Initiator(); }));
    StepSeconds(0.2);
    // The wreck is credited to the car that the player has now, not to the one that laid the mine.
    EXPECT_EQ(wrecker, revived.GetBody());
}

TEST_F(WeaponsTest, MeleeWeaponsWreckThreePatrolsAndWearOnlyOnCars) {
    for (const auto& [name, from, push] :
         {std::tuple("Ram", Vector3(0, 0, 6.5f), Vector3(0, 0, -5)), {"Blades", Vector3(3, 0, 0), Vector3(-8, 0, 0)}}) {
        Enter("Juggernaut");
        auto& weapon = Mount<MeleeWeaponController>(Entry(name));
        const int durability = weapon.CurrentDurability();
        // The car can't be pushed away, so every strike happens at the same place and with the
        // same speed.
        car->GetBody()->SetKinematic(true);
        int strikes = 0;
        for (int wrecks = 0; wrecks < 3; ++wrecks) {
            VehicleController& cop = Cop(from);
            // Strikes are counted across all three cops and end before the weapon is worn out. The
            // cop is put back to its starting place for each one.
            for (; !cop.IsDestroyed() && strikes < durability; ++strikes) {
                cop.GetTransform().SetPositionAndRotation(from, {});
                Step(5);
                // Pushes the cop anew before each step until the durability drops below what the
                // earlier strikes left, which means that it has been hit. It gives up after 40
                // steps.
                for (int i = 0; i < 40 && weapon.CurrentDurability() == durability - strikes; ++i, Step())
                    cop.GetBody()->SetVelocity(push);
                StepSeconds(0.5);
            }
            EXPECT_TRUE(cop.IsDestroyed()) << name;
            DestroyNow(&cop.Owner());
        }
        EXPECT_LT(weapon.CurrentDurability(), durability);
        EXPECT_GT(weapon.CurrentDurability(), 0) << name;
        car->PhysicalModel()->SetLayer(Literals::LAYER::Ghost);
        EXPECT_EQ(weapon.Owner().Layer(), Literals::LAYER::Ghost) << "it follows its car's layer";
    }
}

TEST_F(WeaponsTest, ShotsStopAtHousesButNotAtPickups) {
    for (const std::string name : {"Minigun", "Cannon", "Rockets"}) {
        for (const bool isTrigger : {false, true}) {
            auto* wall = SceneObject::Create("Wall")->Add<BoxCollider>();
            wall->SetSize({10, 10, 1});
            wall->SetTrigger(isTrigger);
            wall->GetTransform().SetPosition({0, 0, 6});
            VehicleController& cop = Cop({0, 0, 15});
            Mount(Entry(name));
            StepSeconds(3);
            EXPECT_EQ(IsHurt(cop), isTrigger) << name;
            installer->RemoveAll();
            // Shots still in the air must be gone before the wall is, or they could fly on and
            // spoil the next case.
            StepSeconds(1);
            for (SceneObject* object : {&wall->Owner(), &cop.Owner()}) DestroyNow(object);
        }
    }
}

TEST_F(WeaponsTest, NothingFliesOrHurtsWhileTimeStandsStill) {
    Mount({Entry("Rockets").weaponAsset, nullptr}).Attack();
    Step(3);
    const VehicleController& cop = Cop({20, 0, 0});
    Step();
    // The rocket is already flying when time stops, while the explosion is set off afterwards.
    // Neither may take effect during the 100 steps, and both must do so within two steps once time
    // goes on, so the blast has to be delayed and not lost.
    Time::SetScale(0);
    Step();
    const Transform& rocket = Scenes::FindFirst<Projectile>()->GetTransform();
    const Vector3 place = rocket.Position();
    SceneObject::Create("Wave")->Add<ExplosionDamager>()->Init({22, 0, 0}, 1, 5, 2, 50).Explode();
    Step(100);
    EXPECT_EQ(rocket.Position(), place);
    EXPECT_FALSE(IsHurt(cop));
    Time::SetScale(1);
    Step(2);
    EXPECT_NE(rocket.Position(), place);
    EXPECT_TRUE(IsHurt(cop));
}

// The range is 200, so the first cop is passed over at 100 only because the camera does not show
// it. The shrunk one is passed over although it is the closest. Of the two others the one at 10
// wins over the one at 20, until the farther becomes a boss.
TEST_F(WeaponsTest, SeekerPicksABossElseTheNearestThatItSees) {
    const auto target = [&] {
        return installer->GetTargetSeeker()->GetActualTarget(car->GetTransform(), 200).body.Get();
    };
    Cop({0, 0, 100});
    Cop({4, 0, 0}).GetTransform().SetLocalScale({0.5f, 0.5f, 0.5f});
    EXPECT_FALSE(target()) << "out of the picture, and shrunk";
    VehicleController& far = Cop({0, 0, 20});
    const VehicleController& near = Cop({0, 0, -10});
    EXPECT_EQ(target(), near.GetBody());
    far.Owner().Add<ZombieBossSetter>();
    Step();
    EXPECT_EQ(target(), far.GetBody());
}

TEST_F(WeaponsTest, BulwarkShootsThePlayerAloneAndOnlyOnceItDrives) {
    const VehicleController& nearer = Cop({5, 0, 11});
    VehicleController& bulwark = Cop({0, 0, 11}, "Bulwark");
    // The Bulwark gets 6 s standing within reach of the player, to show that it holds its fire
    // until it is launched. The other cop is just as near to it as a possible wrong target.
    StepSeconds(6);
    EXPECT_FALSE(IsHurt(*car));
    bulwark.Launch();
    StepSeconds(8);
    EXPECT_TRUE(IsHurt(*car));
    EXPECT_FALSE(IsHurt(nearer));
    EXPECT_FALSE(IsHurt(bulwark));
}

TEST_F(WeaponsTest, CrateGivesOneWeaponAndStaysWhenNothingIsMounted) {
    int mounted = 0;
    listening.Add(installer->WeaponInstalled().Subscribe([&](auto&, auto&) { ++mounted; }));
    const auto drop = [&](const char* name) {
        SceneObject* crate =
            Instantiate(*Assets::Load<SceneObject>(std::string("Prefabs/Weapons/") + name), Vector3(0, 0, 0));
        Step(5);
        return crate;
    };
    const SceneObject* returning = drop("ReturningCrate");
    EXPECT_EQ(mounted, 1);
    EXPECT_FALSE(returning->IsActive());
    car->Crash(DamageSource::FromName("test"));
    EXPECT_FALSE(IsArmed());
    // The crate is back after at most 16 s and lies under the wreck, which must not use it up.
    StepSeconds(16);
    EXPECT_TRUE(returning->IsActive()) << "it is back, and the wreck takes none";

    Enter("Mamba");
    SetFields(*installer, R"({"mountingPoints": []})");
    // Clears what the returning crate may have given the new car on its arrival. With no mounting
    // points left nothing can be installed, so the second crate must not be spent.
    installer->RemoveAll();
    EXPECT_TRUE(drop("Crate")->IsActive());
}

TEST_F(WeaponsTest, FaultyWeaponIsNamedAndTheOldOneStays) {
    const GunController& old = Mount(Entry("Cannon"));
    const auto bare = [](bool withView, Asset* creator) {
        auto* asset = Assets::Create<GunAsset>("Broken");
        if (withView) SetReference(*asset, "view", *Assets::Load<WeaponView>("Prefabs/Weapons/Views/Minigun"));
        if (creator) SetReference(*asset, "attackProviderCreator", *creator);
        return WeaponEntry{asset, nullptr};
    };
    // The first three entries mend one fault each and so meet the next: no view, then no attack
    // provider, then a provider without a projectile. The others change a single number of a
    // working Minigun to 0. In every case the Cannon must stay mounted, so an entry has to be
    // checked before the old weapon is removed.
    const std::pair<WeaponEntry, const char*> cases[] = {
        {bare(false, nullptr), "Broken.json can't be mounted: it has no view"},
        {bare(true, nullptr), "no attack provider"},
        {bare(true, Assets::Create<PojectileAttakerCreator>("Empty")), "no projectile"},
        {Tuned(R"({"attackRate": 0})"), "Minigun.json can't be mounted: its attack rate is 0"},
        {Tuned(R"({"clipSize": 0})"), "clip size is 0"},
        {Tuned("{}", R"({"shooterStats": {"burstLength": 0}})"), "burst length is 0"},
    };
    std::string errors;
    listening.Add(Console::Written().Subscribe([&](const Console::Message& message) {
        if (message.type == LogType::Error) errors += message.text;
    }));
    for (const auto& [entry, complaint] : cases) {
        EXPECT_FALSE(installer->TryInstallWeapon(entry, true));
        EXPECT_THAT(std::exchange(errors, {}), testing::HasSubstr(complaint));
        EXPECT_FALSE(old.IsDisposed());
    }
}

// A new weapon asset in the folder has to be entered in the map under its own name, pass
// FindFault, where an empty text means no fault, and have a view with an icon.
TEST(Resources, EveryWeaponIsListedAndCanBeShown) {
    for (WeaponAsset* weapon : Assets::LoadAll<WeaponAsset>("Weapons")) {
        EXPECT_EQ(WeaponAssetsMap::Current().GetFromName(weapon->Name()), weapon)
            << "Settings/WeaponAssetsMap.json lacks " << weapon->Path();
        EXPECT_EQ(weapon->FindFault(), "") << weapon->Path();
        EXPECT_TRUE(weapon->View() && weapon->View()->GetIcon()) << "the view of " << weapon->Path() << " has no icon";
    }
}

// Part of a name is enough and capitals don't matter, while a name that fits nothing gives null.
TEST(WeaponAssetsMapTest, FindsWeaponsByPartsOfNames) {
    const WeaponAssetsMap& map = WeaponAssetsMap::Current();
    EXPECT_EQ(map.GetFromName("FLAME"), Assets::Load<WeaponAsset>("Weapons/Flamethrower"));
    EXPECT_FALSE(map.GetFromName("laser"));
}

}  // namespace
}  // namespace Vrumble::WeaponSystem
