/*
 * Measures city sectors of one location in two ways: the moment a sector is instantiated, and the
 * running cost of a grid of 25 that stands still. Both load the templates first and go through
 * them in turn, so that the result covers the variety of the location rather than a single sector.
 * Each function sets up the layers and the scene itself and takes them down again at the end.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <string>
#include <vector>

#include "core/physics/LayerTable.h"
#include "core/settings/ResourceLoader.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "engine/time/Stopwatch.h"

// What a sector costs when it appears, and what 25 of them cost while nobody drives through them.

using namespace Vrumble;

namespace {

constexpr float StepSeconds = 1.f / 60;

std::vector<SceneObject*> SectorsOf(const char* location) {
    return ResourceLoader::LoadAllTemplates(std::string("Sectors/") + location);
}

void SectorsAppear(benchmark::State& state, const char* location) {
    Physics::SetLayers(LayerTable());
    Scenes::SetActive(*Scenes::Create("City"));
    // At least one template has to be found, since the index below is taken modulo their number.
    const std::vector<SceneObject*> sectors = SectorsOf(location);
    double longest = 0;
    std::size_t next = 0;
    for (auto _ : state) {
        Stopwatch watch;
        watch.Start();
        SceneObject* sector = Instantiate(*sectors[next++ % sectors.size()], Vector3());
        // The first round is left out, as the first copy of a template may cost more than later
        // ones. With 10 templates, the tenth copy leaves `next` at 10 and isn't counted; the
        // eleventh leaves it at 11 and is.
        if (next > sectors.size()) longest = std::max(longest, watch.ElapsedMilliseconds());
        // The frame and the removal stay outside the timing. Destroying the sector here also means
        // that the next one appears in an empty scene.
        state.PauseTiming();
        Frame::Run(StepSeconds);
        DestroyNow(sector);
        state.ResumeTiming();
    }
    state.counters["longest ms"] = longest;
    Scenes::UnloadAsync(*Scenes::Active());
    Frame::Run(0);
    Physics::SetLayers({});
}
BENCHMARK_CAPTURE(SectorsAppear, downtown, "Downtown")->Iterations(400)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(SectorsAppear, suburb, "Suburb")->Iterations(400)->Unit(benchmark::kMicrosecond);

void SectorsStand(benchmark::State& state, const char* location) {
    Physics::SetLayers(LayerTable());
    Scenes::SetActive(*Scenes::Create("City"));
    const std::vector<SceneObject*> sectors = SectorsOf(location);
    for (int i = 0; i < 25; ++i)
        Instantiate(*sectors[static_cast<std::size_t>(i) % sectors.size()], Vector3(i % 5 * 15.f, 0, i / 5 * 15.f));
    // One second for the new sectors to settle before the timing starts.
    for (int i = 0; i < 60; ++i) Frame::Run(StepSeconds);
    for (auto _ : state) Frame::Run(StepSeconds);
    Scenes::UnloadAsync(*Scenes::Active());
    Frame::Run(0);
    Physics::SetLayers({});
}
BENCHMARK_CAPTURE(SectorsStand, downtown, "Downtown")->Iterations(600)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(SectorsStand, suburb, "Suburb")->Iterations(600)->Unit(benchmark::kMicrosecond);

}  // namespace
