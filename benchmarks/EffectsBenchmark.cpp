#include <benchmark/benchmark.h>

#include "engine/assets/Assets.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"

using namespace Engine;

namespace {

/// Everything but drawing: three cars drift around, with all that they stir up.
void StepsEffects(benchmark::State& state) {
    Scenes::Create("Effects");
    for (int i = 0; i < 3; ++i) Instantiate(*Assets::Load<SceneObject>("Look/Effects"));
    for (int frame = 0; frame < 600; ++frame) Frame::Run(1.0 / 60);
    for (auto _ : state) Frame::Run(1.0 / 60);
    Scenes::CloseAll();
}
BENCHMARK(StepsEffects)->Unit(benchmark::kMicrosecond);

/// What effects cost that have nothing to do.
void StepsIdleEffects(benchmark::State& state) {
    Scenes::Create("Effects");
    for (int i = 0; i < 1000; ++i) Instantiate(*Assets::Load<SceneObject>("Prefabs/Effects/SkidMark"));
    for (auto _ : state) Frame::Run(1.0 / 60);
    Scenes::CloseAll();
}
BENCHMARK(StepsIdleEffects)->Unit(benchmark::kMicrosecond);

}  // namespace
