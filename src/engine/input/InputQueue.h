#pragma once

#include <string>

#include "engine/input/Key.h"
#include "engine/math/Vector2.h"

namespace Engine {

/// The door through which everything enters that a player does, be it the window, a test or a scripted run.
/// It takes effect when the next frame begins, in the order in which it came. What is pressed and released at once is
/// held for one frame, so that nobody misses it.
class InputQueue {
public:
    /// Pressing a key that is down repeats it, as holding it does.
    static void PressKey(Key key);
    static void ReleaseKey(Key key);
    static void Type(std::string text);

    static void BeginTouch(int id, Vector2 position);
    /// Touch 0 may move without having begun: a mouse with no button down.
    static void MoveTouch(int id, Vector2 position);
    static void EndTouch(int id);
    static void TurnWheel(Vector2 turns);

    /// The player has turned away: every key comes up and every touch is cancelled.
    static void ReleaseAll();

    /// Press and release. Takes two frames.
    static void Tap(Vector2 position, int id = 0);
    static void TapKey(Key key);
};

}  // namespace Engine
