/*
 * Plays the first game in a window with a simulated thumb at the controls and times each frame.
 * The loop keeps the chase going by itself: it renews the player's shield, brings in a chaser
 * while there are too few, lets the thumb act and then runs the frame. The profile has to be
 * prepared before the scene loads, and the scene needs a frame before its mission is removed and
 * the game started.
 */
#include <benchmark/benchmark.h>

#include "FirstGameThumb.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "legacy/Controller.h"
#include "legacy/cars/AI.h"
#include "legacy/missions/MissionManager_legacy.h"
#include "legacy/save/SaveLoad.h"

namespace Vrumble::Legacy {
namespace {

/// The first game with eight chasers close behind a car that nothing wrecks. Compare it with `RidesInAWindow`.
void FirstGameInAWindow(benchmark::State& state) {
    constexpr int SceneIndex = 9;
    constexpr std::size_t Chasers = 8;
    static FirstUse<Window> window("Benchmark", 1280, 720);
    Physics::SetLayers(LayerTable());
    SaveLoad::GetProfile().first = false;
    SaveLoad::SaveProfile();
    Scenes::Load(SceneIndex);
    Frame::Run(1.0 / 60);
    Destroy(&MissionManager_legacy::Instance()->Owner());  // its mission would end the game
    Controller::Instance()->StartGame();

    const SceneObject& patrol = *Assets::Load<SceneObject>("Prefabs/First Game/Chasers/Patrol");
    FirstGameThumb thumb;
    float angle = 0;
    for (auto _ : state) {
        // Looked up anew in each round instead of being kept across frames.
        Car_old& player = *Car_old::Player();
        player.ShieldUp(1);
        // At most one chaser joins in a frame, so the full number takes at least eight frames to
        // gather, and a lost one is replaced in the same way.
        if (Car_old::Enemies().size() < Chasers) {
            // Each chaser appears 25 away, turned 137 degrees from the one before: 137, 274, then
            // 411, which is 51. This spreads them around the player instead of stacking them in
            // one spot.
            const Vector3 way = Quaternion::Euler(0, angle += 137, 0) * Vector3(0, 0.1f, 25);
            Instantiate(patrol, Placement(player.GetTransform().Position() + way))->Get<AI>()->Init(0, &player);
        }
        thumb.Think();
        Frame::Run(1.0 / 60);
    }
    // A rate counter is divided by the elapsed time, which gives frames per second.
    state.counters["frames a second"] = benchmark::Counter(double(state.iterations()), benchmark::Counter::kIsRate);
    Scenes::CloseAll();
}
BENCHMARK(FirstGameInAWindow)->Iterations(1200)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

}  // namespace
}  // namespace Vrumble::Legacy
