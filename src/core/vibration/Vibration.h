#pragma once

#include "core/vibration/IVibrator.h"

namespace Vrumble {

/// Short buzzes under the player's finger.
class Vibration {
public:
    /// `None` is noted in the console and not felt.
    static void Vibrate(VibrationType type);
    static void Vibrate();
    /// Whether the vibrator knows more than one buzz.
    static bool HasVibrator();

    /// The vibrator in use: Android's, unless another platform brings its own and keeps it alive.
    static IVibrator& Vibrator();
    static void SetVibrator(IVibrator& vibrator);
};

}  // namespace Vrumble
