/*
 * Measures what the scene system costs by itself: a frame among thousands of components that
 * either do nothing or count up in OnFrame, and the copying of an object tree. Comparing Idle with
 * Busy shows the price of the work per frame, and the run with zero components gives the floor.
 */
#include <benchmark/benchmark.h>

#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"

using namespace Engine;

namespace {

class Idle : public Component {
    REFLECT_CLASS(Idle, BASES(Component))
};

class Busy : public Component {
    REFLECT_CLASS(Busy, BASES(Component))
protected:
    void OnFrame() override { ++frames; }

private:
    int frames = 0;
};

constexpr int ComponentsPerObject = 4;

/// A frame among that many components of one kind.
template <class T>
void RunFrames(benchmark::State& state) {
    Scenes::Create("Benchmark");
    // Steps by four, so 20,000 components sit on 5,000 objects.
    for (int i = 0; i < state.range(0); i += ComponentsPerObject) {
        SceneObject* object = SceneObject::Create("Object");
        for (int j = 0; j < ComponentsPerObject; ++j) object->Add<T>();
    }
    Frame::Run(1.0 / 60);
    for (auto _ : state) Frame::Run(1.0 / 60);
    Scenes::UnloadAsync(*Scenes::Active());
    Frame::Run(0);
}
BENCHMARK(RunFrames<Idle>)->Arg(0)->Arg(20'000)->Unit(benchmark::kMicrosecond);
BENCHMARK(RunFrames<Busy>)->Arg(20'000)->Unit(benchmark::kMicrosecond);

/// A car's worth of designer data: 40 objects, 60 components beside their transforms.
void Instantiates(benchmark::State& state) {
    Scenes::Create("Benchmark");
    SceneObject* source = SceneObject::Create("Car");
    Transform* parent = &source->GetTransform();
    // 39 parts and the root make 40 objects; 39 Busy and 21 Idle make 60 components. Parts 7, 15,
    // 23 and 31 become parents of those after them, so the tree goes five levels below the root.
    for (int i = 0; i < 39; ++i) {
        SceneObject* part = SceneObject::Create("Part", parent);
        part->Add<Busy>();
        if (i < 21) part->Add<Idle>();
        if (i % 8 == 7) parent = &part->GetTransform();
    }
    for (auto _ : state) {
        SceneObject* copy = Instantiate(*source);
        state.PauseTiming();
        DestroyNow(copy);
        state.ResumeTiming();
    }
}
BENCHMARK(Instantiates)->Unit(benchmark::kMicrosecond);

}  // namespace
