/*
 * Runs one frame in a fixed order: the clocks move first, then come input, the physics steps, the
 * frame and late hooks, layout and drawing. Physics keeps its own time, which after the steps has
 * reached game time or lies ahead of it; that lead tells StepMotion how far between two steps to
 * show things.
 */
#include "engine/time/Frame.h"

#include <algorithm>
#include <array>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/input/Input.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/StepMotion.h"
#include "engine/time/Time.h"

namespace Engine {
namespace {

// Holds only while EndOfFrame is the last phase, since At uses the phase as an index without a
// check.
constexpr int PhaseCount = static_cast<int>(Phase::EndOfFrame) + 1;

bool isRunning = false;
double physicsTime = 0;  ///< game time that the physics steps have reached; never behind the frame's
float lastStep = 1;      ///< its length in game seconds

}  // namespace

Event<>& Frame::At(Phase phase) {
    static FirstUse<std::array<Event<>, PhaseCount>> phases;
    return (*phases)[static_cast<int>(phase)];
}

void Frame::Run(double realSeconds) {
    if (isRunning) throw InvalidOperationError("a frame can't run inside another");
    isRunning = true;

    ++Time::frameNumber;
    Time::realDelta = static_cast<float>(realSeconds);
    const double gameSeconds = realSeconds * Time::scale;
    Time::now += gameSeconds;
    Time::delta = static_cast<float>(gameSeconds);

    At(Phase::Input).RaiseGuarded();
    Input::Update();
    Lifecycle::RunStarts();
    // Sixty frames of 1/60 s make sixty steps, whatever the rounding.
    constexpr double Tolerance = 5e-7;
    // At 144 frames a second the first frame takes a step of 1/60 s; the second takes none, since
    // 0.0167 is still ahead of 0.0139.
    while (physicsTime < Time::now - Tolerance) {
        lastStep = Time::physicsStep;
        physicsTime += lastStep;
        Time::delta = lastStep;
        StepMotion::BeginStep();
        Lifecycle::RunPhysicsHooks();
        At(Phase::PhysicsStep).RaiseGuarded();
        At(Phase::Simulation).RaiseGuarded();
        StepMotion::EndStep();
        Lifecycle::RunStarts();
    }
    // Drops the rounding left within the tolerance, so that it can't add up over the frames.
    if (physicsTime < Time::now + Tolerance) physicsTime = Time::now;
    Time::delta = static_cast<float>(gameSeconds);

    Lifecycle::RunFrameHooks();
    At(Phase::Frame).RaiseGuarded();
    // With physics at 0.0167 and the frame at 0.0069, the lead is 0.58 of a step, so 0.42 is
    // shown.
    StepMotion::Show(1 - std::min(1.f, static_cast<float>(physicsTime - Time::now) / lastStep));
    Lifecycle::RunLateHooks();
    At(Phase::LateFrame).RaiseGuarded();
    Lifecycle::EndDoomed();
    // A scene is seen only once it has started.
    if (Scenes::Proceed()) Lifecycle::RunStarts();
    At(Phase::Layout).RaiseGuarded();
    At(Phase::Draw).RaiseGuarded();
    At(Phase::EndOfFrame).RaiseGuarded();
    StepMotion::PutBack();
    Lifecycle::Bury();
    isRunning = false;
}

}  // namespace Engine
