/*
 * Puts the player's car among what surrounds it: garage, weapons, pursuit points, police drivers
 * and parked cars. One test lets the car crash and follows the wreck, one sets police cars on the
 * player, and two look at parked cars, first hit and then placed by the road. Timing matters:
 * wrecks change about ten seconds after the crash, so the tests look shortly before or after that
 * moment.
 */
#include "DrivenCar.h"
#include "carlogic/ai/AIDemeanor.h"
#include "carlogic/ai/ITargetProvider.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "core/physics/LayerTable.h"
#include "economy/garage/Garage.h"
#include "engine/physics/PhysicsTest.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"
#include "ride/PlayerCar.h"
#include "ride/police/Pursuit.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/catalogue/DamageableRepresentationPlacer.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/damage/DamageableVehicleRepresentation.h"
#include "vehicles/registry/VehicleRegistry.h"

using namespace Vrumble;

namespace {

/// The player's car, and those that hunt it.
class PlayerTest : public PhysicsTest {
protected:
    PlayerTest() {
        Physics::SetLayers(LayerTable());
        MakeGround(400)->Owner().SetTag("Ground");
    }
};

/// Drives straight at its target.
class Bully final : public AIDemeanor {
    REFLECT_CLASS(Bully, BASES(AIDemeanor))
public:
    // The returned source holds host by reference, so it must not be called once the car is gone;
    // the target provider it shares and keeps alive. With no target it gives default input.
    IDrivingInputSource StartProcesses(VehicleController& host,
                                       std::shared_ptr<ITargetProvider> targetProvider) const override {
        return [&host, targetProvider] {
            const Transform* target = targetProvider->GetTarget();
            const Transform& place = host.GetTransform();
            return target ? DrivingInput::CreateFromOriginAndDir(place.Position(), place.Rotation(), target->Position())
                          : DrivingInput();
        };
    }
};

}  // namespace

TEST_F(PlayerTest, CarStaysAsAWreck) {
    Garage::OpenCar("Mamba");
    VehicleController& car = PlayerCar::CreatePlayerFromAsset(VehicleCatalogue::GetVehicleAsset("Mamba"), {});
    EXPECT_TRUE(CarExtensions::IsPlayerControlled(&car));
    const WeaponSystemInstaller* weapons = WeaponExtensions::TryGetWeaponSystem(car);
    ASSERT_TRUE(weapons);
    EXPECT_THAT(weapons->Excluded(), testing::ElementsAre(car.GetBody()));
    EXPECT_FALSE(weapons->GetTargetSeeker()->GetActualTarget(car.GetTransform(), 50)) << "it hunts no player";
    car.Launch();
    StepSeconds(1);
    EXPECT_GT(car.GetSpeedCoeff(), 0.3) << "nobody touches the screen, so it drives";

    // The points come before the crash, since the record read below must show the rank they give,
    // 2 for 250.
    Pursuit::GainPoints(250);
    car.Crash(DamageSource::FromName("rocket"));
    StepSeconds(9.5);
    EXPECT_EQ(Garage::GetCarInfo("Mamba")->crashes, 1);
    EXPECT_THAT(Files::Read(Services::CallRecord::File()).value_or(""),
                testing::AllOf(testing::HasSubstr(R"("pursuit_rank":2)"), testing::HasSubstr(R"("source":"rocket")")));
    // The wreck still moves freely 9.5 seconds after the crash and is fixed at 10.5, so the change
    // lies between.
    EXPECT_FALSE(car.GetBody()->IsKinematic());
    StepSeconds(1);
    EXPECT_TRUE(car.GetBody()->IsKinematic());
    EXPECT_EQ(VehicleRegistry::CurrentPlayer(), &car);
}

TEST_F(PlayerTest, PoliceChases) {
    const DrivenCar player({0, 0, 40});
    VehicleRegistry::RegisterPlayer(player.vehicle);
    for (const char* name : {"Patrol", "Interceptor", "Bulwark"}) {
        const auto& asset = *Assets::Load<VehicleAsset>(std::string("Cars/Police/") + name);
        ASSERT_NE(asset.CopMetadata(), nullptr);
        // DrivenCar casts model and engine without a check, so the asset must build a
        // SimpleCarModel and an ArcadeCarEngine.
        const DrivenCar cop(asset.CreateVehicle({}));
        VehicleRegistry::TryRegisterVehicle(*cop.vehicle, CarGroup::Cop);
        EXPECT_EQ(cop.vehicle->Owner().Tag(), "AI");
        RiderExtensions::CreateAIRider(*cop.vehicle, Bully());
        cop.vehicle->Launch();
        StepSeconds(1.5);
        EXPECT_GT(cop.model.GetTransform().Position().z, 8) << name;
        DestroyNow(&cop.vehicle->Owner());
    }
}

TEST_F(PlayerTest, ParkedCarsStandUntilTheyAreTouched) {
    std::vector<DamageableVehicleRepresentation*> parked;
    for (const char* name : {"Sedan", "Hatch", "Van", "Pickup"}) {
        // The list grows at the end of each round, so the cars stand 4 m apart, at x 0, 4, 8 and
        // 12.
        const Placement place(Vector3(4.f * float(parked.size()), 0.1f, 10));
        SceneObject* car = Instantiate(*Assets::Load<SceneObject>(std::string("Prefabs/Traffic/") + name), place);
        parked.push_back(car->Get<DamageableVehicleRepresentation>());
    }
    StepSeconds(3);
    for (DamageableVehicleRepresentation* car : parked) {
        EXPECT_FALSE(car->IsDestroyed()) << car->Name();
        EXPECT_TRUE(car->Get<Body>()->IsResting()) << car->Name();
    }
    EXPECT_EQ(parked[1]->TakeDamage({.amount = 0.4f}).isFatal, false);
    // 0.4 and 0.7 add up to 1.1, which is fatal; the next hit meets a wreck and counts for
    // nothing.
    EXPECT_EQ(parked[1]->TakeDamage({.amount = 0.7f}).isFatal, true);
    EXPECT_EQ(parked[1]->TakeDamage({.amount = 0.7f}).effectiveAmount, 0);

    const DrivenCar player;
    // At 15 m/s from the origin the car covers the 10 m to the first parked one within the second;
    // the third, at x 8, is out of its way.
    player.model.GetBody()->SetVelocity({0, 0, 15});
    StepSeconds(1);
    EXPECT_TRUE(parked[0]->IsDestroyed());
    EXPECT_GT(parked[0]->GetTransform().Position().z, 11);
    EXPECT_FALSE(parked[2]->IsDestroyed());
    StepSeconds(9.5);
    EXPECT_FALSE(parked[0]->Owner().IsActive());
}

TEST_F(PlayerTest, SomeCarIsParkedAlongTheRoad) {
    SceneObject& place = *SceneObject::Create("place");
    place.GetTransform().SetPositionAndRotation({0, 0.1f, 10}, Quaternion::Euler(0, 90, 0));
    place.Add<DamageableRepresentationPlacer>();
    StepSeconds(1);
    const auto* car = place.GetInChildren<DamageableVehicleRepresentation>();
    ASSERT_TRUE(car);
    EXPECT_FALSE(car->IsDestroyed());
    EXPECT_TRUE(VehicleCatalogue::GetCarAsset(car->Representation().modelName));
    // The place is turned by 90 degrees, so the car lies along x; the absolute value lets it face
    // either way.
    EXPECT_GT(std::abs(car->GetTransform().Forward().x), 0.99);
}
