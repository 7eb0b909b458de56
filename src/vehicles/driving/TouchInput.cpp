/*
 * Keeps the one input that steers for the player and turns its answers into driving input. The
 * default is put in place by the first call that finds none.
 */
#include "vehicles/driving/TouchInput.h"

#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "vehicles/driving/ScreenHalvesInput.h"

namespace Vrumble {
namespace {

IInput& Default() {
    static FirstUse<ScreenHalvesInput> halves;
    return halves;
}

// Null until the first question or override, and never again after that.
constinit IInput* current = nullptr;

}  // namespace

DrivingInput TouchInput::GetInput() {
    // Backward wins over steering: both sides at once give {-1, 0}.
    return BackwardMove() ? DrivingInput::BackwardOnly() : DrivingInput::CreateForward(Steer());
}

IInput& TouchInput::Current() {
    if (!current) OverrideWithDefault();
    return *current;
}

void TouchInput::OverrideInput(IInput& newInput) {
    current = &newInput;
    Console::Log(Format("[Touch Input] ==> Input was overrided on {0}", newInput.InputName()));
}

void TouchInput::OverrideWithDefault() {
    OverrideInput(Default());
}

}  // namespace Vrumble
