#pragma once

#include <memory>
#include <string>

#include "engine/events/Disposable.h"

namespace Engine {

class PlayerInput;

/// The window that the game is drawn into; without a display, a picture in memory. Every frame begins with what the
/// system has to tell and ends with the picture being shown. A program has one: what was prepared for drawing in one
/// window is of no use in another.
class Window {
public:
    /// Raises NotSupportedError when nothing can be drawn on this machine.
    Window(const std::string& title, int width, int height);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    /// Frames a second that the loop has to keep to by itself; 0 when the display makes it wait.
    double FrameRateLimit() const;

private:
    void ReadEvents();
    void SetMinimized(bool value);
    void Show();

    void* window = nullptr;
    void* context = nullptr;
    std::unique_ptr<PlayerInput> playerInput;
    bool isOffscreen = false;
    bool isMinimized = false;
    int verticalSync = -1;
    DisposableSet subscriptions;
};

}  // namespace Engine
