#pragma once

#include "core/Vrumble.h"

namespace Engine {
class Control;
}

namespace Vrumble {

/// Keeps clicks from whatever has only just come under the finger, since they were meant for what was there before.
///
/// A window's buttons wait for a moment after it was shown, or after what covered it has gone. What it shows later,
/// such as the next step of a reward, is ready at once. A `PayingButton` waits longer where it lies under the last
/// press.
class FreshWindows {
public:
    /// From now on, for as long as the program runs.
    static void Watch();
    /// The button has turned into another one, or has come where the player may just be pressing.
    static void Renew(Control& button);
};

}  // namespace Vrumble
