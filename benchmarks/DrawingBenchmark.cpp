#include <benchmark/benchmark.h>

#include <memory>

#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Shape.h"
#include "engine/graphics/Swarm.h"
#include "engine/graphics/View.h"
#include "engine/graphics/drawing/DrawList.h"
#include "engine/math/Random.h"
#include "engine/platform/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"

using namespace Engine;

namespace {

/// A street full of things, all of them in the picture: 2,000 props, three cars, and smoke behind each.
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

        Random random(1);
        const char* props[] = {"Crate", "Hedge", "Cone", "Bin", "Barrel", "Crate", "Hedge", "Lamppost"};
        const View view = camera->GetView();
        for (int i = 0; i < 2000; ++i) {
            const Vector3 start = view.ToWorld({random.Real(0, 1), random.Real(0, 1), 0});
            const Vector3 place = start - view.forward * (start.y / view.forward.y);
            Add("Props/" + std::string(props[i % std::size(props)]), place);
        }
        const Mesh* puff = Assets::Load<Mesh>("Shapes/Effects/Puff");
        for (const float x : {-8.f, 0.f, 8.f}) {
            cars.push_back(&Add("Cars/Juggernaut", {x, 0, 0}).GetTransform());
            auto* smoke = SceneObject::Create("Smoke")->Add<Swarm>();
            smoke->SetMesh(const_cast<Mesh*>(puff));
            swarms.push_back(smoke);
        }
    }
    ~Street() {
        Scenes::UnloadAsync(*Scenes::Active());
        Frame::Run(0);
    }

    /// What changes from frame to frame.
    void Move() {
        time += 1.f / 60;
        for (std::size_t i = 0; i < cars.size(); ++i) {
            cars[i]->Move({0, 0, 0.05f});
            std::vector<Instance> copies;
            for (int k = 0; k < 84; ++k) {
                const float age = static_cast<float>(k) / 84;
                copies.emplace_back(
                    Matrix{{age, 0, 0}, {0, age, 0}, {0, 0, age}, cars[i]->Position() + Vector3(0, age, -4 * age - 2)},
                    Color(1, 0.95f, 0.85f), 0.7f);
            }
            swarms[i]->SetCopies(std::move(copies), Bounds(cars[i]->Position(), {12, 6, 12}));
        }
    }

    Camera* camera;

private:
    static Shape& Add(const std::string& shape, Vector3 place) {
        auto* object = SceneObject::Create(shape)->Add<Shape>();
        object->SetMesh(Assets::Load<Mesh>("Shapes/" + shape));
        object->GetTransform().SetPosition(place);
        return *object;
    }

    std::vector<Transform*> cars;
    std::vector<Swarm*> swarms;
    float time = 0;
};

/// What was made for one window can't be drawn in the next, so all measurements share theirs.
void OpenWindow() {
    static const Window* window = new Window("Benchmark", 1280, 720);
    benchmark::DoNotOptimize(window);
}

/// The processor's share: choosing what to draw, shadows included.
void BuildsDrawLists(benchmark::State& state) {
    Street street;
    const View view = street.camera->GetView();
    DrawList list, shadows;
    for (auto _ : state) {
        state.PauseTiming();
        street.Move();
        state.ResumeTiming();
        shadows.CollectShadows(view, ~0u, 33'000);
        list.CollectPicture(view, 720, 100'000 - shadows.TriangleCount());
    }
    state.counters["triangles"] = list.TriangleCount() + shadows.TriangleCount();
}
BENCHMARK(BuildsDrawLists)->Unit(benchmark::kMicrosecond);

/// Whole frames at 1280 by 720. Arguments: samples for each pixel, shadows (0 off, 1 hard, 2 soft).
void DrawsFrames(benchmark::State& state) {
    OpenWindow();
    Street street;
    Painter::Quality().samples = static_cast<int>(state.range(0));
    Painter::Quality().shadows = static_cast<ShadowQuality>(state.range(1));
    for (int i = 0; i < 5; ++i) Frame::Run(1.0 / 60);
    for (auto _ : state) {
        street.Move();
        Frame::Run(1.0 / 60);
    }
    state.counters["triangles"] = Painter::LastFrame().triangles;
    state.counters["lists ms"] = Painter::LastFrame().listMilliseconds;
}
BENCHMARK(DrawsFrames)
    ->Args({1, 2})
    ->Args({1, 1})
    ->Args({1, 0})
    ->Args({4, 2})
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();

/// The scene that shows what the game looks like.
void DrawsTheCrossing(benchmark::State& state) {
    OpenWindow();
    Scenes::Create("Crossing");
    Instantiate(*Assets::Load<SceneObject>("Light/Day"));
    Instantiate(*Assets::Load<SceneObject>("Look/Crossing"));
    Painter::Quality().samples = static_cast<int>(state.range(0));
    Painter::Quality().shadows = static_cast<ShadowQuality>(state.range(1));
    for (int i = 0; i < 5; ++i) Frame::Run(1.0 / 60);
    for (auto _ : state) Frame::Run(1.0 / 60);
    state.counters["triangles"] = Painter::LastFrame().triangles;
    Scenes::UnloadAsync(*Scenes::Active());
    Frame::Run(0);
}
BENCHMARK(DrawsTheCrossing)
    ->Args({1, 2})
    ->Args({1, 1})
    ->Args({1, 0})
    ->Args({4, 2})
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();

}  // namespace
