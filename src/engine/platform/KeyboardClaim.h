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
    /// To be asked in every frame. A hotkey claims the keyboard for as long as it is held; a locked screen, for longer
    /// than a second in which no key is.
    bool IsLasting();

private:
    int CountHeldKeys() const;

    void* display = nullptr;  ///< X11's
    Stopwatch claimed;        ///< since the claim began, or a key was last held during it
    bool isLasting = false;
};

}  // namespace Engine
