/*
 * Passes the settings of the setter created last on to the display and the physics. Apply is
 * static and finds them through the one shared handle, so it also works as the handler for scene
 * loads.
 */
#include "app/performance/FPSSetter.h"

#include <algorithm>

#include "engine/platform/Display.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(FPSSetter, BASES(Component) FIELDS(targetFrameRate, vSync))

namespace {

constinit Handle<FPSSetter> instance;

}  // namespace

Handle<FPSSetter> FPSSetter::Instance() {
    return instance;
}

void FPSSetter::OnCreate() {
    instance = this;
    Apply();
    Own(Scenes::Loaded().Subscribe([](Scene&, LoadMode) { Apply(); }));
}

void FPSSetter::SetTargetFrameRate(int value) {
    // Stored as well, because Apply sets the rate anew after the next scene load.
    targetFrameRate = value;
    Display::SetTargetFrameRate(value);
}

void FPSSetter::Apply() {
    const FPSSetter* setter = instance;
    if (!setter) return;
    Display::SetVerticalSync(static_cast<int>(setter->vSync));
    // With vertical sync on, the target rate and the physics step stay as they were.
    if (setter->vSync != VSyncType::DontSync) return;
    const int rate = setter->targetFrameRate;
    Display::SetTargetFrameRate(rate);
    // A rate of 30 gives steps of 1/30 s, and 120 is held at 1/60 s. Anything below 10 gives 0.1
    // s, which also keeps zero and negative rates out of the division.
    Time::SetPhysicsStep(rate < 10 ? 0.1f : 1.f / static_cast<float>(std::min(rate, 60)));
}

}  // namespace Vrumble
