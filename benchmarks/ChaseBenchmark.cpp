/*
 * Measures whole frames of a city seen through a fixed camera, without cars, with eight cars, or
 * with the same eight damaged. The benchmark's argument picks the case, and the city and camera
 * are the same in each, so the differences between the rows are what the cars cost. The scene runs
 * for a while before timing starts, and the painter's figures for the last frame are reported
 * beside the times.
 */
#include <benchmark/benchmark.h>

#include "core/physics/LayerTable.h"
#include "core/settings/ResourceLoader.h"
#include "engine/assets/Assets.h"
#include "engine/base/FirstUse.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Painter.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "vehicles/VehicleRepresentation.h"
#include "vehicles/catalogue/assets/ArcadeCarAsset.h"

// What the player's car and seven of the police's add to a picture of 25 sectors, at 1280 by 720.

using namespace Vrumble;

namespace {

constexpr float StepSeconds = 1.f / 60;

// These values travel as the benchmark's argument. `None` has to stay zero, because `DrawsChases`
// tests the value as a condition to decide whether to place cars.
enum Cars { None, Whole, Burning };

void BuildCity() {
    Physics::SetLayers(LayerTable());
    Scenes::SetActive(*Scenes::Create("City"));
    Instantiate(*Assets::Load<SceneObject>("Light/Day"));
    const std::vector<SceneObject*> sectors = ResourceLoader::LoadAllTemplates("Sectors/Downtown");
    for (int i = 0; i < 25; ++i)
        Instantiate(*sectors[std::size_t(i) % sectors.size()], Vector3(i % 5 * 15.f - 30, 0, i / 5 * 15.f - 30));
    // As the ride shows it.
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    // The rotation has to come before the position, which is derived from it: stepping back 60
    // along the view direction from the origin keeps the middle of the city in the centre of the
    // picture, at the focus distance of 60.
    camera->SetOrthographic(true);
    camera->SetOrthographicSize(11.25f);
    camera->SetFocus(60);
    camera->GetTransform().SetRotation(Quaternion::Euler(48, 322.5f, 0));
    camera->GetTransform().SetPosition(camera->GetTransform().Forward() * -60);
}

// Two rows of four, 4 apart across and 7 apart in depth: car 5 stands at x = 1 * 4 - 6 = -2 and z
// = 7 - 3 = 4. Damage is reported in two rising steps, 0.4 and then 0.8, and just for `Burning`.
void PlaceCars(Cars cars) {
    const char* models[] = {"Cars/Juggernaut",         "Cars/Police/Patrol", "Cars/Police/Patrol",
                            "Cars/Police/Patrol",      "Cars/Police/Patrol", "Cars/Police/Interceptor",
                            "Cars/Police/Interceptor", "Cars/Police/Bulwark"};
    for (int i = 0; i < 8; ++i) {
        const auto& asset = *Assets::Load<ArcadeCarAsset>(models[i]);
        const auto car = asset.CreateRepresentation({.place = Vector3(i % 4 * 4.f - 6, 0, i / 4 * 7.f - 3)});
        car.physicalModel->SetPhysics(false);
        for (const float damage : {0.4f, 0.8f})
            if (cars == Burning) car.view->OnIntegrityChanged(damage, 1);
    }
}

void DrawsChases(benchmark::State& state) {
    static FirstUse<Window> window("Benchmark", 1280, 720);
    BuildCity();
    if (const auto cars = Cars(state.range(0))) PlaceCars(cars);
    // Four seconds pass untimed, so the start of the scene and of its effects stays out of the
    // result.
    for (int i = 0; i < 240; ++i) Frame::Run(StepSeconds);
    for (auto _ : state) Frame::Run(StepSeconds);
    // This is a reference to the painter's own figures, so they are copied into the counters
    // before the frame that follows the unloading.
    const Painter::Statistics& frame = Painter::LastFrame();
    state.counters["triangles"] = frame.triangles;
    state.counters["of shadows"] = frame.shadowTriangles;
    state.counters["draw calls"] = frame.drawCalls;
    state.counters["lists ms"] = frame.listMilliseconds;
    Scenes::UnloadAsync(*Scenes::Active());
    Frame::Run(0);
    Physics::SetLayers({});
}
BENCHMARK(DrawsChases)
    ->Arg(None)
    ->Arg(Whole)
    ->Arg(Burning)
    ->Iterations(300)
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
