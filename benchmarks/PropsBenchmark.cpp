/*
 * Times frames in which a row of cars drives into randomly scattered props, with an empty street
 * as the baseline. CarsWreckProps builds a fresh scene for either run, first the ground and
 * camera, then props and cars, and steps it with Frame::Run. The mean distance covered goes out as
 * a counter, so that faster code can be told from a run in which less happened.
 */
#include <benchmark/benchmark.h>

#include "carlogic/Rider.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/math/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/registry/VehicleRegistry.h"

// Eight cars plough through 500 props for five seconds while the camera sees it all, and the same without props.

using namespace Vrumble;

namespace {

constexpr int Cars = 8, Steps = 300;
constexpr float StepSeconds = 1.f / 60;

SceneObject* AddBox(Vector3 position, Vector3 size) {
    SceneObject* object = SceneObject::Create("Box");
    object->GetTransform().SetPosition(position);
    object->Add<BoxCollider>()->SetSize(size);
    return object;
}

void CarsWreckProps(benchmark::State& state, int props) {
    Physics::SetLayers(LayerTable());
    Scenes::SetActive(*Scenes::Create("Street"));
    // One metre thick and centred at -0.5, so its top lies at height 0, where props and cars are
    // placed.
    AddBox({0, -0.5f, 0}, {400, 1, 400})->SetTag("Ground");
    SceneObject* eye = SceneObject::Create("Camera");
    eye->GetTransform().SetPosition({32, 60, 40});
    eye->GetTransform().SetForward({0, -1, 0});
    auto* camera = eye->Add<Camera>();
    camera->SetOrthographic(true);
    camera->SetOrthographicSize(100);

    // The fixed seed scatters the props the same way in every run, so timings stay comparable.
    Random random(1);
    std::vector<const SceneObject*> templates;
    for (const char* name : {"Bin", "Fence", "Hedge", "Bench", "Lamppost"})
        templates.push_back(Assets::Load<SceneObject>(std::string("Prefabs/Props/") + name));
    for (int i = 0; i < props; ++i)
        Instantiate(*templates[i % templates.size()], Vector3{random.Real(-3, 72), 0, random.Real(8, 83)});
    // Cars stand 9 m apart at x = 0 to 63, inside the props' range of -3 to 72.
    for (int i = 0; i < Cars; ++i) {
        auto& car = VehicleCatalogue::GetVehicleAsset("Juggernaut").CreateVehicle({.place = Vector3(i * 9.f, 0, 0)});
        VehicleRegistry::TryRegisterVehicle(car, CarGroup::Cop);
        RiderExtensions::CreateRider(car, [] { return DrivingInput::CreateForward(0); });
        car.Launch();
        car.GetBody()->SetVelocity({0, 0, 14});
    }
    // Keeps the first frames of the new scene out of the timing.
    for (int i = 0; i < 3; ++i) Frame::Run(StepSeconds);
    for (auto _ : state) Frame::Run(StepSeconds);
    double way = 0;
    // Each car adds an eighth of its distance, so the sum is the mean while all eight are in the
    // group.
    for (VehicleController* car : VehicleRegistry::GetGroup(CarGroup::Cop))
        way += car->GetTransform().Position().z / Cars;
    state.counters["metres"] = way;
    Scenes::UnloadAsync(*Scenes::Active());
    Frame::Run(0);
    Physics::SetLayers({});
}
BENCHMARK_CAPTURE(CarsWreckProps, none, 0)->Iterations(Steps)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(CarsWreckProps, many, 500)->Iterations(Steps)->Unit(benchmark::kMicrosecond);

}  // namespace
