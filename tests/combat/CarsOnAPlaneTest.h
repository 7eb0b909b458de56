/*
 * Prepares a ride on flat ground for the combat tests: layers, damage profile, a running game mode
 * and executors for the commands that a ride may issue. Tests then place player, police and props
 * with the static helpers and step the simulation. Errors written to the console meanwhile are
 * gathered and make the test fail at its end.
 */
#pragma once

#include <string>
#include <vector>

#include "carlogic/Rider.h"
#include "core/commands/GlobalCommands.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/math/Random.h"
#include "engine/physics/PhysicsTest.h"
#include "engine/platform/Console.h"
#include "ride/GameMode.h"
#include "ride/PlayerCar.h"
#include "ride/police/ArcadeCopAsset.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/damage/DamageSettings.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

/// A ride that is playing on an empty plane. Errors in the console are collected.
class CarsOnAPlaneTest : public PhysicsTest {
protected:
    CarsOnAPlaneTest() {
        // A fixed seed, so that chance takes the same course in each run.
        Random::Shared() = Random(3);
        Physics::SetLayers(LayerTable());
        SceneObject& ground = MakeGround(1000)->Owner();
        ground.SetTag("Ground");
        ground.SetLayer(20);
        DamageSettings::Current().ActualizeDamageProfile("Survival");
        GameMode::None::Instance().Init();
        GameMode::None::Instance().Start();
        GlobalCommands::ShakeCamera().SetExecutor([this] { ++shakes; });
        GlobalCommands::ShowItem().SetExecutor([](IShowable&) {});
        GlobalCommands::ShowTimedItem().SetExecutor([](IShowable&, float) {});
        listening.Add(Console::Written().Subscribe([this](const Console::Message& message) {
            if (message.type == LogType::Error || message.type == LogType::Exception) errors.push_back(message.text);
        }));
    }
    ~CarsOnAPlaneTest() override {
        // A test that provokes errors on purpose has to take them out of the list before it ends.
        EXPECT_THAT(errors, testing::IsEmpty());
        // The mode is a shared instance that outlives the fixture, so it must not stay current for
        // the next test.
        GameMode::ResetCurrent();
    }

    static VehicleController& MakePlayer(Vector3 position = {}) {
        return PlayerCar::CreatePlayerFromAsset(VehicleCatalogue::GetVehicleAsset("Mamba"), position);
    }
    // The car is registered as police but not launched; until a test does that, it counts as
    // parked.
    static VehicleController& MakeCop(Vector3 position) {
        VehicleController& car = Assets::Load<ArcadeCopAsset>("Cars/Police/Patrol")->CreateVehicle({.place = position});
        VehicleRegistry::TryRegisterVehicle(car, CarGroup::Cop);
        return car;
    }
    /// North, at that speed from the first moment.
    static void DriveOn(VehicleController& car, float speed) {
        car.GetEngine().SetMaxSpeed(speed);
        car.GetBody()->SetVelocity({0, 0, speed});
        // The rider gives no throttle, so the speed comes from the velocity set above.
        RiderExtensions::CreateRider(car, [] { return DrivingInput::CreateForward(0); });
        car.Launch();
    }
    static SceneObject& Place(const std::string& path, Vector3 position = {}) {
        return *Instantiate(*Assets::Load<SceneObject>("Prefabs/" + path), position);
    }

    int shakes = 0;
    std::vector<std::string> errors;

private:
    // Declared last and so destroyed first: no message can reach the list of errors once that is
    // gone.
    DisposableSet listening;
};

}  // namespace Vrumble
