#include "engine/time/Frame.h"

#include <array>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/input/Input.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"

namespace Engine {
namespace {

constexpr int PhaseCount = static_cast<int>(Phase::EndOfFrame) + 1;

bool isRunning = false;
double physicsTime = 0;  ///< game time that the physics steps have reached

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
    // Half a microsecond of tolerance: sixty frames of 1/60 s make sixty steps whatever the rounding.
    while (physicsTime + Time::physicsStep <= Time::now + 5e-7) {
        physicsTime += Time::physicsStep;
        Time::delta = Time::physicsStep;
        Lifecycle::RunPhysicsHooks();
        At(Phase::PhysicsStep).RaiseGuarded();
        At(Phase::Simulation).RaiseGuarded();
        Lifecycle::RunStarts();
    }
    Time::delta = static_cast<float>(gameSeconds);

    Lifecycle::RunFrameHooks();
    At(Phase::Frame).RaiseGuarded();
    Lifecycle::RunLateHooks();
    At(Phase::LateFrame).RaiseGuarded();
    Lifecycle::EndDoomed();
    // A scene is seen only once it has started.
    if (Scenes::Proceed()) Lifecycle::RunStarts();
    At(Phase::Layout).RaiseGuarded();
    At(Phase::Draw).RaiseGuarded();
    At(Phase::EndOfFrame).RaiseGuarded();
    Lifecycle::Bury();
    isRunning = false;
}

}  // namespace Engine
