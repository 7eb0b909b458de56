#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/events/Event.h"
#include "engine/input/Key.h"
#include "engine/input/Touch.h"

namespace Engine {

/// What the player does with keys, fingers and mouse. It stays the same all through a frame.
class Input {
public:
    static bool WentDown(Key key);
    /// True also in the frame in which the key went down.
    static bool IsDown(Key key);
    static bool CameUp(Key key);
    /// Whether any key or touch went down.
    static bool AnyWentDown();
    static bool AnyIsDown();

    /// The touches in the order in which they began.
    static const std::vector<Touch>& Touches();
    /// Where the mouse is.
    static Vector2 PointerPosition();
    /// Whether the player uses fingers. The last press tells it, be it a finger, the mouse or a key; before the first
    /// one the machine does, by having a touch screen.
    static bool IsByFinger();
    /// Turns of the mouse wheel in this frame; y is positive away from the player.
    static Vector2 Wheel();

    /// -1, 0 or 1: "Horizontal" and "Vertical", by the arrow keys or WASD. Raises ArgumentError for another name.
    static float Axis(std::string_view name);
    /// "Submit" (return or space) and "Cancel" (escape). Raises ArgumentError for another name.
    static bool ButtonWentDown(std::string_view name);
    static bool IsButtonDown(std::string_view name);
    static bool ButtonCameUp(std::string_view name);

    /// Typing as text fields need it: characters and keys in the order in which they came, repeated while held.
    struct Keystroke {
        Key key = Key::None;
        std::string text;  ///< what was typed; the key is None then
        bool shift = false;
        bool control = false;
    };
    static const std::vector<Keystroke>& Keystrokes();
    /// Whether somebody is waiting for text: a phone shows its keyboard then.
    static bool IsTextWanted();
    static void SetTextWanted(bool value);

    /// Raised in each frame as soon as the above is up to date, before any hook.
    static Event<>& Updated();

private:
    friend class Frame;

    static void Update();
};

}  // namespace Engine
