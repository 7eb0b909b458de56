#pragma once

#include "vehicles/driving/DrivingInput.h"
#include "vehicles/driving/IInput.h"

namespace Vrumble {

/// How the player drives. A car always goes forward; left and right at once take it straight back.
class TouchInput {
public:
    static DrivingInput GetInput();
    static float Steer() { return Current().GetMainAxis(); }
    static bool BackwardMove() { return Current().IsDoubleSideTouch(); }

    /// The halves of the screen, unless something else took over.
    static IInput& Current();
    /// Replaces how the player steers. The new input has to give way before its end.
    static void OverrideInput(IInput& newInput);
    static void OverrideWithDefault();
    static bool IsCurrent(const IInput& input) { return &Current() == &input; }
};

}  // namespace Vrumble
