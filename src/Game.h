#pragma once

#include "engine/events/Disposable.h"
#include "engine/platform/Window.h"

/// The running game, from its window to its first scene. Its end closes all of them.
class Game {
public:
    Game();
    ~Game();

    void RunFrame(double realSeconds);
    /// See `Window::FrameRateLimit`.
    double FrameRateLimit() { return window.FrameRateLimit(); }
    /// See `Window::IsMissingDisplay`.
    bool IsMissingDisplay() const { return window.IsMissingDisplay(); }

    /// Errors that have reached the console so far.
    int Failures() const { return failures; }
    /// Closes the scenes, which may fail, too. The destructor does so otherwise.
    void Close();

private:
    int failures = 0;
    Engine::DisposableSet listening;
    Engine::Window window;
    bool isClosed = false;
};
