/*
 * Sends buzzes to the one vibrator that all callers share, and notes each request in the console
 * first. The choice lives in a single static pointer, which starts at the Android vibrator until
 * `SetVibrator` redirects it.
 */
#include "core/vibration/Vibration.h"

#include "core/vibration/AndroidVibrator.h"
#include "core/vibration/HandheldVibrator.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"

namespace Vrumble {

namespace {

// Returns the pointer by reference, so that `SetVibrator` can assign through it.
IVibrator*& Chosen() {
    static AndroidVibrator standard;
    static IVibrator* vibrator = &standard;
    return vibrator;
}

}  // namespace

IVibrator& Vibration::Vibrator() {
    return *Chosen();
}

void Vibration::SetVibrator(IVibrator& vibrator) {
    Chosen() = &vibrator;
}

bool Vibration::HasVibrator() {
    return !dynamic_cast<HandheldVibrator*>(Chosen());
}

void Vibration::Vibrate(VibrationType type) {
    Console::Log(Format("[VIBRATION:{0} Vibrator type:{1}]", type, Vibrator().TypeName()));
    // `Light` is 0 and passes; `None` is -1 and stops here.
    if (static_cast<int>(type) >= 0) Vibrator().Vibrate(type);
}

void Vibration::Vibrate() {
    Console::Log(Format("[VIBRATION: Vibrator type:{0}]", Vibrator().TypeName()));
    Vibrator().Vibrate();
}

}  // namespace Vrumble
