/*
 * Puts cars on a physical road and checks who gets hurt, who is listed in which group and what
 * becomes of wrecks. A test creates cars, enters them in VehicleRegistry as the player or in a
 * group, lets them collide through Ram and reads the damage from the hull through Taken. The
 * registries and the damage profile are static and shared by the tests, so the fixture empties
 * them when a test ends.
 */
#include "DrivenCar.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/physics/PhysicsTest.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/catalogue/assets/VehicleConfigurator.h"
#include "vehicles/damage/DamageProfile.h"
#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/registry/SimpleVehicleTargeter.h"
#include "vehicles/registry/VehicleMessages.h"
#include "vehicles/registry/VehicleRegistry.h"

using namespace Vrumble;
using testing::ElementsAre;

namespace {

/// Cars that run into things.
class RegistryTest : public PhysicsTest {
protected:
    RegistryTest() {
        Physics::SetLayers(LayerTable());
        MakeGround(400)->Owner().SetTag(Literals::TAG::Ground);
    }
    // A profile such as the one with playerOnlyTags below would otherwise outlive its test and
    // change the damage in the next. Clearing DamageableRegistry also takes the cars out of their
    // VehicleRegistry groups.
    ~RegistryTest() override {
        DamageProfile::SetActualProfile({});
        DamageableRegistry::Clear();
    }

    static float Taken(const DrivenCar& car) { return car.vehicle->Hull().TakedDamage(); }
    /// Lets both go at that speed, in m/s, for long enough for one hit.
    void Ram(const DrivenCar& first, const DrivenCar& second, float speed) {
        // First must stand at the smaller z, or the cars drive apart. Both move, so a speed of 3
        // closes the gap at 6 m/s, which is up to 1.8 m in 0.3 s.
        first.model.GetBody()->SetVelocity({0, 0, speed});
        second.model.GetBody()->SetVelocity({0, 0, -speed});
        StepSeconds(0.3);
    }
};

}  // namespace

TEST_F(RegistryTest, CarsHurtEachOther) {
    const DrivenCar player, cop({0, 0, 5});
    VehicleRegistry::RegisterPlayer(player.vehicle);
    ASSERT_TRUE(VehicleRegistry::TryRegisterVehicle(*cop.vehicle, CarGroup::Cop));
    StepSeconds(0.5);
    EXPECT_EQ(Taken(player) + Taken(cop), 0) << "the road doesn't hurt";
    Ram(player, cop, 3);
    EXPECT_GT(Taken(player), 0);
    EXPECT_GT(Taken(cop), 0);
}

TEST_F(RegistryTest, WrecksLeaveAndDisappear) {
    const DrivenCar cop;
    VehicleController& vehicle = *cop.vehicle;
    const Handle<VehicleController> handle = &vehicle;
    const Body* body = vehicle.GetBody();
    ASSERT_TRUE(VehicleRegistry::TryRegisterVehicle(vehicle, CarGroup::Cop));
    EXPECT_FALSE(VehicleRegistry::TryRegisterVehicle(vehicle, CarGroup::Faker)) << "it is registered";
    EXPECT_EQ(vehicle.Owner().Tag(), Literals::TAG::Car);
    EXPECT_THAT(vehicle.Name(), testing::EndsWith(" (Cop)"));
    EXPECT_THAT(VehicleRegistry::GetGroups({CarGroup::Faker, CarGroup::Cop}), ElementsAre(&vehicle));
    CarGroup group{};
    EXPECT_TRUE(VehicleRegistry::IsRegisteredInAnyGroup(body, group));
    EXPECT_EQ(group, CarGroup::Cop);

    // Starts as true so that the check also fails if the callback does not run. Subscribers of
    // Crashed must find the car gone from both registries already.
    bool isKnownAtCrash = true;
    vehicle.Crashed()
        .Subscribe([&](const DamageSource&) {
            isKnownAtCrash = DamageableRegistry::Find(body) || !VehicleRegistry::GetGroup(CarGroup::Cop).empty();
        })
        .KeepForever();
    vehicle.Crash({});
    EXPECT_FALSE(isKnownAtCrash);
    EXPECT_FALSE(VehicleRegistry::IsRegisteredInAnyGroup(body, group));
    // The failed lookup overwrites the out parameter as well: group was Cop and is now Player.
    // Callers must look at the returned bool before they use it.
    EXPECT_EQ(group, CarGroup::Player);
    EXPECT_FALSE(VehicleRegistry::TryRegisterVehicle(vehicle, CarGroup::Cop));
    // The wreck is still there 9.9 s after the crash and gone at 10.1 s, which places its removal
    // at about ten seconds.
    StepSeconds(9.9);
    EXPECT_TRUE(handle);
    StepSeconds(0.2);
    EXPECT_FALSE(handle);

    const DrivenCar player({0, 0, 20});
    int calls = 0;
    VehicleRegistry::RegisterPlayer(player.vehicle);
    EXPECT_EQ(player.vehicle->Owner().Tag(), Literals::TAG::Player);
    EXPECT_TRUE(CarExtensions::IsPlayer(*player.model.Colliders()[0]));
    EXPECT_FALSE(CarExtensions::IsCarNotPlayer(*player.model.Colliders()[0]));
    VehicleRegistry::RegisterSpecialDestroyHandler(*player.model.GetBody(),
                                                   [&](VehicleController&, const DamageSource&) { ++calls; });
    player.vehicle->Crash({});
    StepSeconds(11);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(VehicleRegistry::CurrentPlayer(), player.vehicle);
}

TEST_F(RegistryTest, RegistersAgainAfterItWasCleared) {
    const DrivenCar car;
    int calls = 0;
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(VehicleRegistry::TryRegisterVehicle(*car.vehicle, CarGroup::Cop));
        // The car leaves its group too; otherwise the second round would be refused as a
        // duplicate.
        DamageableRegistry::Clear();
        EXPECT_THAT(VehicleRegistry::GetGroup(CarGroup::Cop), ElementsAre());
    }
    // The two earlier registrations must not leave extra subscriptions behind: one crash, one
    // call.
    VehicleRegistry::RegisterSpecialDestroyHandler(*car.model.GetBody(),
                                                   [&](VehicleController&, const DamageSource&) { ++calls; });
    car.vehicle->Crash({});
    EXPECT_EQ(calls, 1);
}

TEST_F(RegistryTest, RulesKeepDamageOff) {
    const DamageableVehicleOptions sameGroup{.ignoreSameGroup = true};
    // The mask admits layer 0, and the other car's hit falls outside it.
    const DamageableVehicleOptions propsOnly{.useDamageMask = true, .canDamageMask = Layers({0})};
    struct {
        const char* name;
        DamageableVehicleOptions options;
        CarGroup otherGroup;
        float coefficient;
        bool isHurt;
    } const cases[] = {
        {"no rule", {}, CarGroup::Cop, 1, true},        {"a friend", sameGroup, CarGroup::Cop, 1, false},
        {"a foe", sameGroup, CarGroup::Faker, 1, true}, {"no prop", propsOnly, CarGroup::Faker, 1, false},
        {"a ram", {}, CarGroup::Faker, 0, false},
    };
    float x = 0;
    for (const auto& [name, options, otherGroup, coefficient, isHurt] : cases) {
        const DrivenCar car({x, 0, 0}), other({x, 0, 5});
        VehicleRegistry::TryRegisterVehicle(*car.vehicle, CarGroup::Cop);
        VehicleRegistry::TryRegisterVehicle(*other.vehicle, otherGroup);
        // Options and coefficients belong to the body that takes the damage. The other car gets
        // none, so it is hurt in each case while this one follows its rule.
        VehicleRegistry::RegisterDamageableOptions(*car.model.GetBody(), options);
        for (Collider* collider : car.model.Colliders())
            VehicleRegistry::RegisterCoefficient(*car.model.GetBody(), *collider, coefficient);
        Ram(car, other, 3);
        EXPECT_EQ(Taken(car) > 0, isHurt) << name;
        EXPECT_GT(Taken(other), 0) << name;
        // Gives the next pair a lane of its own, 20 m aside from the cars already rammed.
        x += 20;
    }
}

TEST_F(RegistryTest, PlayersTakeWhatTheOtherCarSays) {
    const DrivenCar player, cop({0, 0, 5});
    VehicleRegistry::RegisterPlayer(player.vehicle);
    VehicleRegistry::TryRegisterVehicle(*cop.vehicle, CarGroup::Cop);
    DamageableRegistry::RegisterCollisionDamageInfo(cop.vehicle->Owner(), {.damageAmount = 5});
    BaseVehicleConfiguratorAsset().Configure(*cop.vehicle);
    Ram(player, cop, 3);
    EXPECT_EQ(Taken(player), 50);

    DamageProfile profile;
    profile.playerOnlyTags = {"AI"};
    // The profile is global and counts from here on, so a fresh pair is rammed 20 m aside. With
    // "AI" listed, the player takes nothing from the cop but still hurts it.
    DamageProfile::SetActualProfile(profile);
    const DrivenCar second({20, 0, 0}), other({20, 0, 5});
    VehicleRegistry::RegisterPlayer(second.vehicle);
    VehicleRegistry::TryRegisterVehicle(*other.vehicle, CarGroup::Cop);
    Ram(second, other, 3);
    EXPECT_EQ(Taken(second), 0);
    EXPECT_GT(Taken(other), 0);
}

TEST_F(RegistryTest, TargetsStayUntilTheyAreGone) {
    const DrivenCar player, cop({0, 0, 20});
    VehicleRegistry::RegisterPlayer(player.vehicle);
    SimpleVehicleTargeter targeter;
    EXPECT_TRUE(targeter.TrySetTarget(cop.vehicle));
    // A living target is not given up for the player; the switch succeeds once DestroyNow has
    // removed the cop.
    EXPECT_FALSE(targeter.TrySetPlayerAsTarget());
    EXPECT_EQ(targeter.Target(), cop.vehicle);
    DestroyNow(&cop.vehicle->Owner());
    EXPECT_TRUE(targeter.TrySetPlayerAsTarget());
    EXPECT_EQ(targeter.Target(), player.vehicle);
}

TEST_F(RegistryTest, TellsWhereThePlayerIs) {
    std::vector<float> places;
    VehicleMessages::PlayerAppeared()
        .Subscribe([](VehicleController&) { throw std::runtime_error("whoever fails, the others hear it"); })
        .KeepForever();
    VehicleMessages::PlayerAppeared().Subscribe([&](VehicleController&) { places.push_back(-1); }).KeepForever();
    VehicleMessages::PlayerMoved().Subscribe([&](Vector3 position) { places.push_back(position.x); }).KeepForever();
    const DrivenCar car({5, 0, 0});
    VehicleMessages::RegisterPlayer(*car.vehicle);
    for (const float x : {15.f, 21.f, 30.f, 37.f}) {
        car.vehicle->DisablePhysics();
        car.vehicle->GetTransform().SetPosition({x, 0, 0});
        Step(2);
    }
    // Distance counts from the last place told, not from the last step. 15 is 10 away from 5 and
    // stays silent, 21 is 16 away and is told; 30 is 9 from 21, and 37 is again 16.
    EXPECT_THAT(places, ElementsAre(-1, 5, 21, 37));
    DestroyNow(&car.vehicle->Owner());
    Step();
}
