#pragma once

#include "engine/time/Stopwatch.h"

union SDL_Event;

namespace Engine {

/// Notices under X11 that another program has the keyboard to itself, as a locked screen does. The window keeps the
/// focus meanwhile.
class KeyboardClaim {
public:
    /// Needs SDL's display.
    KeyboardClaim();

    void Read(const SDL_Event& event);
    /// A hotkey claims the keyboard for a moment, a locked screen for longer than a second.
    bool IsLasting() const { return claimed.ElapsedMilliseconds() > 1000; }

private:
    Stopwatch claimed;
};

}  // namespace Engine
