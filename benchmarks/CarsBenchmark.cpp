/*
 * Times single steps of a walled yard in which twenty cars keep colliding, in two variants that
 * share the yard, the starting grid and the steering formula. In one, riders steer cars made from
 * the catalogue; in the other, the timed loop drives and steers the chassis of each model itself.
 * Each variant counts its own steps to feed the steering, and both must clear the scene and the
 * collision layers at the end, because these are set globally.
 */
#include <benchmark/benchmark.h>

#include <cmath>
#include <vector>

#include "carlogic/Rider.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/physics/SimpleCarModel.h"

// Twenty cars drive round in a yard and run into each other: with the game's drivers, engines and skins, and the same
// bodies on the same wheels without them.

using namespace Vrumble;

namespace {

constexpr int Cars = 20;
constexpr float YardSize = 70, StepSeconds = 1.f / 60;

/// Each steers its own way, and they meet all the time.
float SteerAt(int step, int car) {
    // A full swing takes 2π / 0.01, about 628 steps or 10.5 seconds, and neighbours are one radian
    // apart. At step 0, car 0 gets sin(0) = 0 and car 1 gets sin(1) = 0.84.
    return std::sin(static_cast<float>(step) * 0.01f + static_cast<float>(car));
}

// Rows of five, centred in the yard: car 7 is in column 2 of row 1, so it starts at x = 2 * 12 -
// 24 = 0 and z = 14 - 21 = -7.
Vector3 PlaceOf(int car) {
    return {static_cast<float>(car % 5) * 12 - 24, 0, static_cast<float>(car / 5) * 14 - 21};
}

void BuildYard() {
    Physics::SetLayers(LayerTable());
    Scenes::SetActive(*Scenes::Create("Yard"));
    const auto build = [](Vector3 position, Vector3 size) {
        SceneObject* object = SceneObject::Create("Wall");
        object->GetTransform().SetPosition(position);
        object->Add<BoxCollider>()->SetSize(size);
    };
    // The floor is 1 thick and centred at -0.5, which puts its top at y = 0, where the cars and
    // the walls stand.
    build({0, -0.5f, 0}, {YardSize, 1, YardSize});
    for (const float side : {-YardSize / 2, YardSize / 2}) {
        build({side, 2, 0}, {1, 4, YardSize});
        build({0, 2, side}, {YardSize, 4, 1});
    }
}

void LeaveYard() {
    Scenes::UnloadAsync(*Scenes::Active());
    Frame::Run(0);
    Physics::SetLayers({});
}

void CarsInTheGame(benchmark::State& state) {
    BuildYard();
    int step = 0;
    for (int i = 0; i < Cars; ++i) {
        auto& car = VehicleCatalogue::GetVehicleAsset("Juggernaut").CreateVehicle({.place = PlaceOf(i)});
        // The rider reads `step` by reference to follow the loop below, so `step` must outlive the
        // cars; `i` is copied because it ends with this loop.
        RiderExtensions::CreateRider(car, [&step, i] { return DrivingInput::CreateForward(SteerAt(step, i)); });
        car.Launch();
    }
    for (auto _ : state) {
        Frame::Run(StepSeconds);
        ++step;
    }
    LeaveYard();
}
BENCHMARK(CarsInTheGame)->Unit(benchmark::kMicrosecond);

void BareCars(benchmark::State& state) {
    BuildYard();
    const auto* source = Assets::Load<SceneObject>("Prefabs/Cars/Juggernaut/Model");
    std::vector<SimpleCarModel*> cars;
    for (int i = 0; i < Cars; ++i) cars.push_back(Instantiate(*source, PlaceOf(i))->Get<SimpleCarModel>());
    int step = 0;
    for (auto _ : state) {
        for (int i = 0; i < Cars; ++i) {
            cars[i]->Chassis()->Drive(700);
            cars[i]->Chassis()->Steer(SteerAt(step, i));
        }
        Frame::Run(StepSeconds);
        ++step;
    }
    LeaveYard();
}
BENCHMARK(BareCars)->Unit(benchmark::kMicrosecond);

}  // namespace
