#pragma once

#include <memory>
#include <string>

#include "engine/events/Disposable.h"
#include "engine/platform/DisplayPace.h"

namespace Engine {

class KeyboardClaim;
class PlayerInput;
struct Image;

/// The window that the game is drawn into; without a display, a picture in memory. Every frame begins with what the
/// system has to tell and ends with the picture being shown. A program has one: what was prepared for drawing in one
/// window is of no use in another.
class Window {
public:
    /// Without a size it takes the one that suits the screen. Raises NotSupportedError when nothing can be drawn on
    /// this machine.
    explicit Window(const std::string& title, int width = 0, int height = 0);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    /// A square picture, for panels and lists of windows.
    void SetIcon(const Image& icon);

    /// Whether the game plays unseen because there is no display, and not because that was asked for.
    bool IsMissingDisplay() const { return isMissingDisplay; }

    /// Frames a second that the loop has to keep to by itself, to be asked once a frame. Above the display's own rate
    /// when the display makes the loop wait.
    double FrameRateLimit();

private:
    void ReadEvents();
    void TellFocus();
    void SetMinimized(bool value);
    void Show();

    void* window = nullptr;
    void* context = nullptr;
    std::unique_ptr<PlayerInput> playerInput;
    std::unique_ptr<KeyboardClaim> keyboardClaim;
    bool isOffscreen = false;
    bool isMissingDisplay = false;
    bool isMinimized = false;
    bool hasFocus = false;  ///< as the system says
    bool toldFocus = false;
    int verticalSync = -1;
    DisplayPace pace;
    DisposableSet subscriptions;
};

}  // namespace Engine
