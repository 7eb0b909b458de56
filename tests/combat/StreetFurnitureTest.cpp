/*
 * Drives cars into things that stand along the road, such as boost pads, gift boxes, parked cars
 * and a police Bulwark, and checks who gains, who is hurt and what is counted. The cars start at
 * chosen distances and speeds, so that the moment of contact can be worked out, and the checks
 * come before or after it. Parked cars are made from the same prefabs that the game uses.
 */
#include <algorithm>
#include "combat/CarsOnAPlaneTest.h"
#include "combat/explosions/ForceApplyer.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "core/graphics/RideCamera.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Body.h"
#include "scoring/sheets/Score.h"
#include "vehicles/catalogue/DamageableRepresentationPlacer.h"
#include "vehicles/catalogue/assets/VehicleConfigurator.h"
#include "vehicles/damage/DamageableVehicleRepresentation.h"

namespace Vrumble {

using StreetFurnitureTest = CarsOnAPlaneTest;

TEST_F(StreetFurnitureTest, ABoostPadSpeedsUpThePlayerAndNotThePolice) {
    Place("Attractions/BoostPad", {0, 0, 20});
    VehicleController &cop = MakeCop({0, 0, 10}), &player = MakePlayer({0, 0, -10});
    DriveOn(cop, 10);
    DriveOn(player, 10);
    // The cop starts 10 units before the pad and crosses it at about 1 s; with the boost its speed
    // would be 13. The player starts 30 units before it and arrives at about 3 s. So the check at
    // 2 s lies between the two, and the one at 4.5 s finds 10 * 1.3 = 13.
    StepSeconds(2);
    EXPECT_EQ(cop.GetEngine().MaxSpeed(), 10);
    EXPECT_EQ(player.GetEngine().MaxSpeed(), 10);
    StepSeconds(2.5);
    EXPECT_FLOAT_EQ(player.GetEngine().MaxSpeed(), 13);
}

TEST_F(StreetFurnitureTest, AGiftBoxGivesOnePowerupAndLosesItsLid) {
    int gifts = 0;
    GlobalCommands::ShowItem().SetExecutor([&](IShowable&) { ++gifts; });
    GlobalCommands::ShowTimedItem().SetExecutor([&](IShowable&, float) { ++gifts; });
    const Transform& lid = Place("Attractions/GiftBox", {0, 0, 10}).GetInChildren<ForceApplyer>()->GetTransform();
    VehicleController& player = MakePlayer();
    DriveOn(player, 10);
    float highest = 0;
    // The car reaches the box after about a second. The lid is measured every 0.1 s for its
    // highest point, because by the end it may have come down again.
    for (int tenth = 0; tenth < 30; ++tenth) {
        StepSeconds(0.1);
        highest = std::max(highest, lid.Position().y);
    }
    EXPECT_EQ(gifts, 1);
    EXPECT_GT(highest, 3);
    EXPECT_EQ(player.Hull().TakedDamage(), 0);
}

TEST_F(StreetFurnitureTest, EveryCarCanBeShownOnTheForecourtWholeAndUnarmed) {
    SceneObject& sector = Place("Sectors/Downtown/Garage Forecourt");
    SceneObject& spot = sector.GetInChildren<DamageableRepresentationPlacer>()->Owner();
    StepSeconds(0.2);
    auto* parked = spot.GetInChildren<DamageableVehicleRepresentation>();
    ASSERT_TRUE(parked);
    for (const auto& [name, car] : VehicleCatalogue::PlayableVehicles()) {
        for (const float turn : {0.f, 180.f}) {
            // The old car goes first, since the new one takes the same place and two overlapping
            // bodies would damage or throw each other.
            DestroyNow(&parked->Owner());
            parked = &car->CreateDamageableRepresentation(
                {spot.GetTransform().Position(), Quaternion::Euler(0, turn, 0), &spot.GetTransform()});
            StepSeconds(1);
            EXPECT_FALSE(parked->IsDestroyed()) << name;
            EXPECT_TRUE(parked->Get<WeaponSystemInstaller>()->InstalledWeapons().empty()) << name;
        }
    }
}

TEST_F(StreetFurnitureTest, AParkedCarCountsOnceWhateverWrecksIt) {
    Camera& camera = *SceneObject::Create("Camera")->Add<Camera>();
    camera.GetTransform().SetPosition({0, 3, -20});
    RideCamera::SetCurrent(&camera);
    const auto counted = [] { return ScoreSystem::Score::CurrentGame().GetStats("vrumble.parked_car"); };

    const VehicleController& player = MakePlayer({50, 0, 0});
    const DamageSource gun = DamageSource::FromWeapon(player.GetBody(), "Minigun"),
                       blast = DamageSource::FromName("Blast");
    std::int64_t wrecks = 0;
    const SceneObject& sedan = *Assets::Load<SceneObject>("Prefabs/Traffic/Sedan");
    const SceneObject& forecourt = *Assets::Load<SceneObject>("Prefabs/Sectors/Downtown/Garage Forecourt");
    const SceneObject& showCar = forecourt.GetInChildren<DamageableRepresentationPlacer>(true)->Owner();
    for (const SceneObject* place : {&sedan, &showCar}) {
        // Null stands for a car that is only rammed. The cast is needed because a bare nullptr has
        // another type than the two addresses, and the list's type could not be deduced.
        for (const DamageSource* source : {&gun, &blast, static_cast<const DamageSource*>(nullptr)}) {
            SCOPED_TRACE(place->Name() + " " + (source ? source->Name() : "ram"));
            SceneObject& made = *Instantiate(*place, Vector3());
            StepSeconds(0.2);
            auto* parked = made.GetInChildren<DamageableVehicleRepresentation>();
            ASSERT_TRUE(parked);
            if (source) parked->TakeDamage(source->Damage(2));
            VehicleController& car = MakeCop({0, 0, -7});
            DriveOn(car, 15);
            StepSeconds(0.4);
            EXPECT_TRUE(parked->IsDestroyed());
            // After a shot or a blast the cop still drives into the car, so the parked car may be
            // struck twice but must count once. The expected total rises by one in each case, up
            // to 2 * 3 = 6.
            EXPECT_EQ(counted(), ++wrecks);
            DestroyNow(&car.Owner());
            DestroyNow(&made);
        }
    }
}

TEST_F(StreetFurnitureTest, ItsColleaguesDoNotHurtABulwark) {
    // Sets up one Bulwark with a cop driving at it from 10 units behind. The two lanes are 50
    // units apart, so that neither pair disturbs the other. The unconfigured one has to be hurt,
    // which proves that the ram is hard enough and that the configuration makes the difference.
    const auto rammed = [](bool isConfigured, float x) {
        VehicleController& bulwark =
            Assets::Load<ArcadeCopAsset>("Cars/Police/Bulwark")->CreateVehicle({.place = Vector3(x, 0, 10)});
        VehicleRegistry::TryRegisterVehicle(bulwark, CarGroup::Cop);
        if (isConfigured) Assets::Load<VehicleConfiguratorAsset>("Cars/Police/Rules/Bulwark")->Configure(bulwark);
        DriveOn(MakeCop({x, 0, 0}), 25);
        return Handle(&bulwark);
    };
    const auto plain = rammed(false, 0), configured = rammed(true, 50);
    StepSeconds(1);
    EXPECT_GT(plain->Hull().TakedDamage(), 0);
    EXPECT_EQ(configured->Hull().TakedDamage(), 0);
}

}  // namespace Vrumble
