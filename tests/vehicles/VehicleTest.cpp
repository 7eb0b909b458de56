/*
 * Follows a vehicle through launch, driving input, damage, crash and destruction, along with the
 * events it raises on the way. Drive launches the car with a rider, whose input arrives with the
 * next step, and TurnOff or a crash clears it. Tests of order use Listen, which notes events as
 * words, and TakeEvents, which hands them over. Others cover damage coefficients, separate stats
 * and steering by touch and keys.
 */
#include "DrivenCar.h"
#include "core/names/Literals.h"
#include "engine/base/Error.h"
#include "engine/graphics/Camera.h"
#include "engine/input/InputQueue.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Collision.h"
#include "engine/physics/PhysicsTest.h"
#include "engine/platform/Display.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/driving/TouchInput.h"

using namespace Vrumble;
using testing::ElementsAre;

namespace {

class VehicleTest : public PhysicsTest {
protected:
    /// Everything that the vehicle tells from now on.
    void Listen(const DrivenCar& car) {
        VehicleController& vehicle = *car.vehicle;
        // The text is kept as a bare pointer, so it has to be a literal or something else that
        // outlives the subscription.
        const auto note = [this](const char* text) { return [this, text] { events.push_back(text); }; };
        vehicle.Hull().IntegrityChanged().Subscribe(note("integrity")).KeepForever();
        vehicle.Started().Subscribe(note("started")).KeepForever();
        vehicle.TurnedOff().Subscribe(note("off")).KeepForever();
        vehicle.InputReceived()
            .Subscribe([this](DrivingInput input) { events.push_back(input == DrivingInput() ? "no input" : "input"); })
            .KeepForever();
        vehicle.Crashed()
            .Subscribe([this](const DamageSource& source) { events.push_back(source.Name()); })
            .KeepForever();
    }
    // Empties the list as well, so a check sees just what happened since the one before.
    std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }

    std::vector<std::string> events;
};

}  // namespace

TEST_F(VehicleTest, ARiderWhoTakesAnotherCarLetsGoOfTheFirst) {
    const DrivenCar first, second({20, 0, 0});
    first.Drive({1, 0});
    Step();
    // The rider leaves the first car for the second, so the second gets the forward input and the
    // first is left with none.
    first.vehicle->Get<Rider>()->TakeControl(*second.vehicle);
    second.vehicle->Launch();
    first.vehicle->TurnOff();
    Step();
    EXPECT_EQ(first.engine.GetDrivingInput(), DrivingInput());
    EXPECT_EQ(second.engine.GetDrivingInput(), DrivingInput::CreateForward(0));
}

TEST_F(VehicleTest, TheCarsOfARideTellOfHitsThroughTheirHullAlone) {
    const DrivenCar plain;
    VehicleController& cop =
        Assets::Load<ArcadeCarAsset>("Cars/Police/Patrol")->CreateVehicle({.place = Vector3(20, 0, 0)});
    std::vector<VehicleController*> told;
    for (VehicleController* car : {plain.vehicle, &cop}) {
        car->DamageTaked().Subscribe([&told, car](const Damage&) { told.push_back(car); }).KeepForever();
        EXPECT_GT(car->TakeDamage(DamageSource::FromName("Hammer").Damage(20, 100)).effectiveAmount, 0);
    }
    // Both cars took effective damage, but DamageTaked was raised by the plain one alone, so it is
    // no signal to rely on for the cop.
    EXPECT_EQ(told, std::vector{plain.vehicle});
}

TEST_F(VehicleTest, IsWreckedInOrder) {
    const DrivenCar car;
    Listen(car);
    Step();
    EXPECT_THAT(TakeEvents(), ElementsAre());  // nobody drives yet
    car.Drive({1, 1});
    Step();
    EXPECT_THAT(TakeEvents(), ElementsAre("started", "input"));

    ASSERT_TRUE(DamageableRegistry::TryRegister(*car.vehicle, *car.model.GetBody()));
    Collider& hood = *car.model.Colliders()[0];
    EXPECT_EQ(CarExtensions::GetCar(hood), car.vehicle);
    bool isKnownAtCrash = true;
    car.vehicle->Crashed()
        .Subscribe([&](const DamageSource&) { isKnownAtCrash = CarExtensions::IsCar(hood); })
        .KeepForever();

    // 1000 is more than the hull holds. The whole chain runs inside TakeDamage, without a step:
    // integrity changes, the vehicle turns off, input is cleared, and Crashed comes last with the
    // name of the source.
    EXPECT_TRUE(car.vehicle->TakeDamage({.amount = 1000, .source = DamageSource::FromName("rocket")}).isFatal);
    EXPECT_THAT(TakeEvents(), ElementsAre("integrity", "off", "no input", "rocket"));
    // The car is out of the registry before Crashed is raised, so subscribers no longer find it by
    // its collider.
    EXPECT_FALSE(isKnownAtCrash);
    EXPECT_FALSE(CarExtensions::IsInGame(car.vehicle));
    EXPECT_EQ(car.vehicle->Owner().Layer(), Literals::LAYER::DESTROYED);
    EXPECT_FALSE(car.model.Chassis()->Axles()[0].left->IsEnabled());
    EXPECT_THAT(car.Notes(), ElementsAre("launch", "stop", "crash"));

    car.vehicle->Crash({});
    Step();
    EXPECT_THAT(TakeEvents(), ElementsAre());
    EXPECT_FALSE(DamageableRegistry::TryRegister(*car.vehicle, *car.model.GetBody()));
}

TEST_F(VehicleTest, DriversComeBackWithEachLaunch) {
    const DrivenCar car;
    Listen(car);
    car.Drive({1, 0});
    RiderExtensions::CreateRider(*car.vehicle, [] { return DrivingInput::BackwardOnly(); });
    car.vehicle->Launch();
    Step();
    // Drive has already launched the car, and launching it again raises started once more. The two
    // riders send an input each, hence two of them in one step.
    EXPECT_THAT(TakeEvents(), ElementsAre("started", "started", "input", "input"));
    car.vehicle->TurnOff();
    Step();
    EXPECT_THAT(TakeEvents(), ElementsAre("off", "no input", "no input"));
    car.vehicle->Launch();
    Step();
    EXPECT_THAT(TakeEvents(), ElementsAre("started", "input", "input"));
    DestroyNow(&car.model.Owner());
    EXPECT_THAT(TakeEvents().front(), "off");
    Step();
    EXPECT_THAT(TakeEvents(), ElementsAre());
}

TEST_F(VehicleTest, IsWatchedOnlyWhileItWorks) {
    const DrivenCar car;
    int frames = 0;
    // Declared after frames, so the subscription ends before the counter it refers to.
    DisposableSet watch;
    watch.Add(car.vehicle->ObserveEveryWorkUpdate().Subscribe([&](Unit) { ++frames; }));
    Step();
    car.vehicle->Launch();
    Step();
    Step();
    car.vehicle->TurnOff();
    Step();
    car.vehicle->Launch();
    Step();
    // Two steps after the first launch and one after the second make 3; the steps before the
    // launch and after TurnOff do not count.
    EXPECT_EQ(frames, 3);
    DestroyNow(&car.model.Owner());
    Step();
    EXPECT_EQ(frames, 3);
}

TEST_F(VehicleTest, IsHurtByWhatItMeets) {
    // The layer does not settle the result by itself: UNDESTRUCTABLE goes with 8 for the AI tag
    // and with 0 for Ground. An untagged object on layer 0 counts 1.
    const struct {
        const char* tag;
        int layer;
        float coefficient;
    } cases[] = {{Literals::TAG::AI, Literals::LAYER::UNDESTRUCTABLE, 8},
                 {Literals::TAG::Damage, 0, 5},
                 {Literals::TAG::Untagged, 0, 1},
                 {Literals::TAG::Ground, Literals::LAYER::UNDESTRUCTABLE, 0},
                 {Literals::TAG::Ignore, 0, 0}};
    SceneObject& object = *SceneObject::Create("obstacle");
    for (const auto& [tag, layer, coefficient] : cases) {
        object.SetTag(tag);
        object.SetLayer(layer);
        EXPECT_EQ(CarExtensions::GetDamageTLCoefficient({.object = &object}), coefficient) << tag;
    }
}

TEST_F(VehicleTest, StandsStillWithoutItsPhysics) {
    const DrivenCar car({0, 5, 0});
    car.vehicle->DisablePhysics();
    StepSeconds(1);
    EXPECT_EQ(car.model.GetTransform().Position().y, 5);
    EXPECT_TRUE(Physics::OverlapSphere({0, 5.8f, 0}, 1).empty());
    // Launch brings the physics back by itself, as the connect before launch in the notes shows.
    // Half a second of free fall is about 1.2 m, enough to get from 5 to below 4.5.
    car.vehicle->Launch();
    StepSeconds(0.5);
    EXPECT_LT(car.model.GetTransform().Position().y, 4.5);
    EXPECT_THAT(car.Notes(), ElementsAre("disconnect", "connect", "launch"));
}

TEST_F(VehicleTest, CarsOfOneModelShareNoStats) {
    const PlayableArcadeCarAsset& asset = VehicleCatalogue::GetVehicleAsset("Truckster");
    const DrivenCar first(asset.CreateVehicle({.place = Vector3(10, 0, 0)})), second(asset.CreateVehicle({.level = 4}));
    EXPECT_EQ(first.vehicle->Name(), "Truckster - default");
    EXPECT_EQ(first.model.GetTransform().Position().x, 10);
    EXPECT_GT(second.vehicle->Hull().Integrity(), first.vehicle->Hull().Integrity());
    const float speed = first.engine.MaxSpeed();
    // Changing one engine must reach neither the other car nor the stats of the asset they share.
    first.engine.SetMaxSpeed(speed / 2);
    EXPECT_EQ(second.engine.MaxSpeed(), speed);
    EXPECT_EQ(asset.Stats().engine.maxSpeed, speed);

    // Its third axle turns, too.
    MakeGround();
    SceneObject::Create("camera")->Add<Camera>()->GetTransform().SetPosition({0, 1, -20});
    second.Drive({1, 1});
    StepSeconds(0.5);
    const Transform& view = *second.model.GetTransform().Find("default");
    // Wheels count from 0 in pairs, so wheel4 is on the third axle.
    EXPECT_GT(Angle(view.Find("wheel4")->LocalRotation(), {}), 1);
    EXPECT_GT(view.Find("Hull")->LocalRotation().EulerAngles().z, 0.1);
}

TEST_F(VehicleTest, NamesWhatIsMissing) {
    try {
        // Create gathers what is missing into one message instead of stopping at the first.
        VehicleController::Create({});
        FAIL();
    } catch (const ArgumentError& error) {
        EXPECT_STREQ(error.what(), "invalid name; invalid model; invalid view; invalid engine; invalid hull; ");
    }
}

TEST_F(VehicleTest, FingersAndKeysSteer) {
    // Half of 1081 in whole pixels is 540, so x = 540 steers right and 539 left. Two touches mean
    // backward, even with both on the right.
    Display::SetSize(1081, 600);
    const auto input = [&] {
        Step();
        return TouchInput::GetInput();
    };
    EXPECT_EQ(input(), (DrivingInput{1, 0}));
    InputQueue::BeginTouch(1, {540, 10});
    EXPECT_EQ(input(), (DrivingInput{1, 1}));
    InputQueue::BeginTouch(2, {600, 10});
    EXPECT_EQ(input(), DrivingInput::BackwardOnly());
    InputQueue::EndTouch(1);
    Step();
    // Touch 2 ends in the frame in which touch 3 begins and must not count, or the two would read
    // as backward.
    InputQueue::EndTouch(2);
    InputQueue::BeginTouch(3, {539, 10});
    EXPECT_EQ(input(), (DrivingInput{1, -1})) << "another thumb in the same frame";
    InputQueue::BeginTouch(0, {600, 10});
    EXPECT_EQ(input(), (DrivingInput{1, -1})) << "a palm on the touch pad";
    InputQueue::EndTouch(0);
    InputQueue::EndTouch(3);
    Step();
    InputQueue::PressKey(Key::Right);
    EXPECT_EQ(input(), (DrivingInput{1, 1}));
    // Right has not been released, and Down wins over it.
    InputQueue::PressKey(Key::Down);
    EXPECT_EQ(input(), DrivingInput::BackwardOnly());
}
