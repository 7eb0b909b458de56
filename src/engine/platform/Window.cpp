#include "engine/platform/Window.h"

#include <SDL.h>
#include <dlfcn.h>
#include <link.h>

#include <csignal>

#include "engine/base/Error.h"
#include "engine/graphics/Painter.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Application.h"
#include "engine/platform/Display.h"
#include "engine/platform/PlayerInput.h"
#include "engine/time/Frame.h"

namespace Engine {
namespace {

[[noreturn]] void Fail(const char* action) {
    throw NotSupportedError(std::string("can't ") + action + ": " + ::SDL_GetError());
}

void TakeSizeOf(SDL_Window* window) {
    int width = 0;
    int height = 0;
    ::SDL_GL_GetDrawableSize(window, &width, &height);
    Display::SetSize(width, height);
}

/// SDL takes Ctrl+C for the closing of the window, but not the closing of the terminal. Whoever has started the game
/// may want it to outlive that.
void EndWithTheTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    std::signal(SIGPIPE, [](int) {});  // nobody reads what the game prints any more
}

#ifdef __SANITIZE_ADDRESS__
/// What a driver keeps for itself looks like a leak once the driver has been unloaded.
void KeepLibrariesLoaded() {
    const auto keep = [](dl_phdr_info* library, std::size_t, void*) {
        ::dlopen(library->dlpi_name, RTLD_NOW | RTLD_NOLOAD | RTLD_NODELETE);
        return 0;
    };
    ::dl_iterate_phdr(keep, nullptr);
}
#endif

}  // namespace

Window::Window(const std::string& title, int width, int height) {
    ::SDL_SetMainReady();
    // Fingers come as fingers alone, or each press would count twice.
    ::SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    if (::SDL_Init(SDL_INIT_VIDEO) != 0) Fail("use the display");
    EndWithTheTerminal();
    isOffscreen = std::string_view(::SDL_GetCurrentVideoDriver()) == "offscreen";
    // The processor draws then, and shall do so beside the game's own work.
    if (isOffscreen) ::setenv("mesa_glthread", "true", 0);

    ::SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    ::SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    ::SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    constexpr Uint32 Flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    window = ::SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, Flags);
    if (!window) Fail("open a window");
    context = ::SDL_GL_CreateContext(static_cast<SDL_Window*>(window));
    if (!context) Fail("draw with OpenGL ES 3");
#ifdef __SANITIZE_ADDRESS__
    KeepLibrariesLoaded();
#endif
    TakeSizeOf(static_cast<SDL_Window*>(window));
    playerInput = std::make_unique<PlayerInput>();

    subscriptions.Add(Frame::At(Phase::Input).Subscribe([this] { ReadEvents(); }));
    // Showing a picture waits until it is drawn, so nothing is shown where nobody looks.
    if (!isOffscreen) subscriptions.Add(Frame::At(Phase::EndOfFrame).Subscribe([this] { Show(); }));
}

Window::~Window() {
    subscriptions.Dispose();
    ::SDL_GL_DeleteContext(context);
    ::SDL_DestroyWindow(static_cast<SDL_Window*>(window));
    ::SDL_Quit();
}

double Window::FrameRateLimit() const {
    if (isMinimized) return 30;  // no picture sets the pace
    const int picturesPerFrame = Display::VerticalSync();
    if (picturesPerFrame <= 0) return Display::TargetFrameRate();
    return isOffscreen ? 60.0 / picturesPerFrame : 0;
}

void Window::ReadEvents() {
    SDL_Event event;
    while (::SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_QUIT:  // the window was closed, or a signal asked for the end
                Application::Quit();
                break;
            case SDL_APP_LOWMEMORY:
                Application::MemoryLow().RaiseGuarded();
                break;
            case SDL_APP_DIDENTERBACKGROUND:
                Application::PauseChanged().RaiseGuarded(true);
                break;
            case SDL_APP_WILLENTERFOREGROUND:
                Application::PauseChanged().RaiseGuarded(false);
                break;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) Application::FocusChanged().RaiseGuarded(true);
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) Application::FocusChanged().RaiseGuarded(false);
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) InputQueue::ReleaseAll();
                SetMinimized(::SDL_GetWindowFlags(static_cast<SDL_Window*>(window)) & SDL_WINDOW_MINIMIZED);
                if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) TakeSizeOf(static_cast<SDL_Window*>(window));
                break;
            default:
                playerInput->Read(event);
        }
    }
    playerInput->FollowTextWish();
}

void Window::SetMinimized(bool value) {
    if (value == isMinimized) return;
    isMinimized = value;
    Application::PauseChanged().RaiseGuarded(value);
    Painter::SetDrawsOnDemand(value);
}

void Window::Show() {
    if (isMinimized) return;
    if (verticalSync != Display::VerticalSync()) {
        verticalSync = Display::VerticalSync();
        ::SDL_GL_SetSwapInterval(verticalSync);
    }
    ::SDL_GL_SwapWindow(static_cast<SDL_Window*>(window));
}

}  // namespace Engine
