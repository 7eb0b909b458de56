#pragma once

#include "engine/math/Vector2.h"

namespace Engine {

enum class TouchPhase {
    Began,
    Held,
    Ended,      ///< lifted in this frame; the last one with this touch
    Cancelled,  ///< taken away by the system: it counts as lifted, but it meant nothing
};

/// A finger on the screen, or the mouse with its left button down.
struct Touch {
    int id = 0;  ///< the same while it lasts; 0 is the mouse, fingers count from 1
    TouchPhase phase = TouchPhase::Began;
    Vector2 position;  ///< in pixels from the lower left corner
    Vector2 movement;  ///< since the last frame

    bool IsOver() const { return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled; }
};

}  // namespace Engine
