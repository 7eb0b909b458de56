/*
 * Measures drawing at three depths: building the draw lists on the processor alone, whole frames
 * of a synthetic street, and whole frames of prepared scenes. The street is generated from a fixed
 * seed and run until its effects have built up, so that runs can be compared. Quality settings
 * come from the benchmark arguments and are applied before a few untimed frames. The frame figures
 * are read before the scene is taken down, because taking it down runs another frame.
 */
#include <benchmark/benchmark.h>

#include <memory>

#include "engine/assets/Assets.h"
#include "engine/base/FirstUse.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/CameraView.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Shape.h"
#include "engine/graphics/drawing/DrawList.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/math/Random.h"
#include "engine/platform/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"

using namespace Engine;

namespace {

/// A street full of things, all of them in the picture: 1,000 props made of 2,000 solids, three cars, and smoke and
/// skid marks behind each.
class Street {
public:
    Street() {
        Scenes::Create("Street");
        Instantiate(*Assets::Load<SceneObject>("Light/Day"));
        camera = SceneObject::Create("Camera")->Add<Camera>();
        camera->SetOrthographic(true);
        camera->SetOrthographicSize(13.5f);
        camera->SetFocus(60);
        camera->SetBackground({0.4f, 0.42f, 0.6f});
        camera->GetTransform().SetRotation(Quaternion::Euler(48, 322, 0));
        camera->GetTransform().SetPosition(camera->GetTransform().Forward() * -60);
        Add("Ground/Road", {});

        // The fixed seed gives the same street in each run.
        Random random(1);
        const char* props[] = {"Crate", "Hedge", "Cone", "Bin", "Barrel", "Crate", "Hedge", "Lamppost"};
        // Taken after the camera has its size, rotation and position, since the props are placed
        // through this view.
        const CameraView view = camera->GetView();
        for (int i = 0; i < 1000; ++i) {
            const Vector3 start = view.ToWorld({random.Real(0, 1), random.Real(0, 1), 0});
            // Slides a random point of the picture along the view direction until it reaches the
            // ground, so the prop stands where the camera sees it. With start.y = 30 and forward.y
            // = -0.75, the quotient is -40, so the point moves 40 forward and y becomes 30 - 0.75
            // * 40 = 0.
            const Vector3 place = start - view.forward * (start.y / view.forward.y);
            // Crates and hedges are listed twice, so there are 250 of each and 125 of each other
            // kind.
            Add("Props/" + std::string(props[i % std::size(props)]), place);
        }
        for (const float x : {-8.f, 0.f, 8.f}) {
            Transform& car = Add("Cars/Juggernaut", {x, 0, 0}).GetTransform();
            cars.push_back(&car);
            // The effects become children of the car, so `Move` carries them along and the trail
            // gets new ground to mark.
            for (const char* effect : {"Dust", "Smoke", "SkidMark"})
                Instantiate(*Assets::Load<SceneObject>(std::string("Prefabs/Effects/") + effect), &car);
            car.Owner().GetInChildren<Trail>()->SetEmitting(true);
        }
        // Until the air is full.
        for (int i = 0; i < 180; ++i) {
            Move();
            Frame::Run(1.0 / 60);
        }
    }
    ~Street() {
        Scenes::UnloadAsync(*Scenes::Active());
        Frame::Run(0);
    }

    // At 60 frames a second this is 1.2 units a second. The 180 frames of the constructor take
    // each car 3.6 units ahead.
    void Move() {
        for (Transform* car : cars) car->Move({0, 0, 0.02f});
    }

    Camera* camera;

private:
    static Shape& Add(const std::string& shape, Vector3 place) {
        auto* object = SceneObject::Create(shape)->Add<Shape>();
        object->SetMesh(Assets::Load<Mesh>("Shapes/" + shape));
        object->GetTransform().SetPosition(place);
        return *object;
    }

    // Not owned: the transforms belong to objects in the scene, which the destructor unloads.
    std::vector<Transform*> cars;
};

/// What was made for one window can't be drawn in the next, so all repetitions share theirs.
void OpenWindow() {
    static FirstUse<Window> window("Benchmark", 1280, 720);
}

/// The processor's share: choosing what to draw, shadows included.
void BuildsDrawLists(benchmark::State& state) {
    Street street;
    const CameraView view = street.camera->GetView();
    DrawList list, shadows;
    for (auto _ : state) {
        // The cars move between rounds to change what has to be collected, but moving them isn't
        // part of the measured work.
        state.PauseTiming();
        street.Move();
        state.ResumeTiming();
        // Shadows go first, because the picture gets what they leave of a common budget of 100,000
        // triangles: after 30,000 for shadows, 70,000 remain.
        shadows.CollectShadows(view, ~0u, 33'000);
        list.CollectPicture(view, 720, 100'000 - shadows.TriangleCount());
    }
    state.counters["triangles"] = list.TriangleCount() + shadows.TriangleCount();
}
BENCHMARK(BuildsDrawLists)->Unit(benchmark::kMicrosecond);

/// Whole frames at 1280 by 720. Arguments: samples for each pixel, shadows (0 off, 1 hard, 2 soft).
void DrawsFrames(benchmark::State& state) {
    Street street;
    OpenWindow();
    // Set after the street has been built and before the five untimed frames, so that the switch
    // to the new quality isn't timed. The second argument is cast straight to `ShadowQuality`, so
    // its numbers must match that enumeration.
    Painter::Quality().samples = static_cast<int>(state.range(0));
    Painter::Quality().shadows = static_cast<ShadowQuality>(state.range(1));
    for (int i = 0; i < 5; ++i) Frame::Run(1.0 / 60);
    for (auto _ : state) {
        street.Move();
        Frame::Run(1.0 / 60);
    }
    // Read while `street` still exists, as its destructor runs one more frame.
    state.counters["triangles"] = Painter::LastFrame().triangles;
    state.counters["lists ms"] = Painter::LastFrame().listMilliseconds;
}
// Rows are timed by the wall clock, which includes waiting for the graphics card, while the CPU
// column adds up all threads of the process.
BENCHMARK(DrawsFrames)
    ->Args({1, 2})
    ->Args({1, 1})
    ->Args({1, 0})
    ->Args({4, 2})
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();

/// Scenes that show what the game looks like.
void DrawsScene(benchmark::State& state, const char* scene) {
    OpenWindow();
    Scenes::Create("Scene");
    Instantiate(*Assets::Load<SceneObject>("Light/Day"));
    Instantiate(*Assets::Load<SceneObject>(std::string("Look/") + scene));
    Painter::Quality().samples = static_cast<int>(state.range(0));
    Painter::Quality().shadows = static_cast<ShadowQuality>(state.range(1));
    for (int i = 0; i < 5; ++i) Frame::Run(1.0 / 60);
    for (auto _ : state) Frame::Run(1.0 / 60);
    state.counters["triangles"] = Painter::LastFrame().triangles;
    Scenes::UnloadAsync(*Scenes::Active());
    Frame::Run(0);
}
// The same four settings as `DrawsFrames`, so the two can be set side by side; the scenes below
// run with one sample and soft shadows.
BENCHMARK_CAPTURE(DrawsScene, crossing, "Crossing")
    ->Args({1, 2})
    ->Args({1, 1})
    ->Args({1, 0})
    ->Args({4, 2})
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(DrawsScene, downtown, "Downtown")
    ->Args({1, 2})
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(DrawsScene, suburb, "Suburb")
    ->Args({1, 2})
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();

}  // namespace
