/*
 * Times the frames of the menu while a finger drags through the cars, and those of the tutorial
 * while a simulated newcomer plays it. Both set the profile or test group first, because the scene
 * is opened afterwards in a state that depends on it. They share the opening, which fixes the
 * window and holds the performance control, and the closing, which reports the quality level and
 * the triangles before the scenes go.
 */
#include <benchmark/benchmark.h>

#include "Newcomer.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/abtests/AbGroup.h"
#include "app/performance/Performancer.h"
#include "app/profile/Profile.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/base/FirstUse.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/QualityLevels.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Vector2.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "scoring/tutorial/Tutorial.h"

namespace Vrumble {

// What a new player sees before any ride, drawn at 1280 by 720. Compare with RidesInAWindow.

namespace {

constexpr float MenuFrameSeconds = 1.f / 60;

void OpenSceneInAWindow(int index) {
    static FirstUse<Window> window("Benchmark", 1280, 720);
    Performancer::Hold(true);  // it would draw fewer pixels to keep the frame rate
    Physics::SetLayers(LayerTable());
    Scenes::Load(index);
    // Ten untimed frames let the scene start up before the caller begins to measure.
    for (int i = 0; i < 10; ++i) Frame::Run(MenuFrameSeconds);
}

void ReportAndClose(benchmark::State& state) {
    state.counters["quality level"] = QualityLevels::Current();
    state.counters["triangles"] = Painter::LastFrame().triangles;
    Scenes::CloseAll();
}

/// Drags one car further with each stroke of the finger.
void DragsAlongAllCars(benchmark::State& state, bool isRaised) {
    constexpr int StrokeFrames = 40;
    Profile::SetTutorialStep(int(Tutorial::Step::End));
    // Remembered before the scene opens, because the level may be different afterwards. The
    // `usual` case puts this level back, and the `raised` case keeps whatever the opening has
    // left.
    const int usual = QualityLevels::Current();
    OpenSceneInAWindow(Literals::SCENE::MENU.index);
    if (!isRaised) QualityLevels::SetCurrent(usual);

    int frame = 0;
    for (auto _ : state) {
        // A stroke lasts 40 frames: touch at x = 850 in step 0, move 10 to the left in each step
        // down to 470 in step 38, and lift in step 39. The 440 iterations make 11 full strokes.
        const int step = frame++ % StrokeFrames;
        const Vector2 finger(850 - 10 * float(step), 450);
        if (step == 0) {
            InputQueue::BeginTouch(0, finger);
        } else {
            step + 1 < StrokeFrames ? InputQueue::MoveTouch(0, finger) : InputQueue::EndTouch(0);
        }
        Frame::Run(MenuFrameSeconds);
    }
    ReportAndClose(state);
}
BENCHMARK_CAPTURE(DragsAlongAllCars, usual, false)->Iterations(440)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(DragsAlongAllCars, raised, true)->Iterations(440)->Unit(benchmark::kMillisecond)->UseRealTime();

void DrivesTheCourse(benchmark::State& state) {
    // Has to be chosen before the scene is opened, so that the course starts with this group.
    ABSeparator::SetGroup(ABTestNames::ab_005_tutorial, AbGroup(1, true));
    OpenSceneInAWindow(Literals::SCENE::TUTORIAL.index);
    Newcomer newcomer;
    for (auto _ : state) {
        // The newcomer's decisions aren't part of the game's cost, but they must come before the
        // frame that reacts to them.
        state.PauseTiming();
        newcomer.Act();
        state.ResumeTiming();
        Frame::Run(MenuFrameSeconds);
    }
    ReportAndClose(state);
}
// 4,200 frames, or 70 seconds of play.
BENCHMARK(DrivesTheCourse)->Iterations(70 * 60)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace

}  // namespace Vrumble
