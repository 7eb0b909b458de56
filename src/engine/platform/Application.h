#pragma once

#include <string>

#include "engine/events/Event.h"

namespace Engine {

/// The running program: what it is, and what the system tells it. Tests raise the notices themselves.
class Application {
public:
    /// The version that players and servers see.
    static const std::string& Version();
    static void SetVersion(std::string version);
    /// Turns on what only developers should see. Off unless the program is started with `--developer`; how the program
    /// was compiled has no say in it.
    static bool IsDeveloperBuild();
    static void SetDeveloperBuild(bool value);

    /// The player's input goes to the game (true), or to something else.
    static Event<bool>& FocusChanged();
    /// The whole program is put aside (true), as by minimising its window, or brought back. It may stop in between.
    static Event<bool>& PauseChanged();
    /// The system is about to run out of memory: let go of what can be loaded again.
    static Event<>& MemoryLow();
    /// Gives the system back what the program has freed; otherwise it keeps most of that for later.
    static void ReturnFreeMemory();
    /// The last moment to write something down, after the last frame. Scenes are still open.
    static Event<>& Quitting();

    /// Ends the program when the current frame is over.
    static void Quit();
    static bool IsQuitRequested();
};

}  // namespace Engine
