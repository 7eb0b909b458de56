#include "engine/platform/Window.h"

#include <SDL.h>
#include <dlfcn.h>
#include <link.h>

#include <algorithm>
#include <csignal>
#include <cstdlib>

#include "engine/base/Error.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Painter.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Application.h"
#include "engine/platform/Display.h"
#include "engine/platform/KeyboardClaim.h"
#include "engine/platform/PlayerInput.h"
#include "engine/platform/WindowPlace.h"
#include "engine/time/Frame.h"

namespace Engine {
namespace {

[[noreturn]] void Fail(const char* action) {
    throw NotSupportedError(std::string("can't ") + action + ": " + ::SDL_GetError());
}

bool IsOffscreen() {
    return std::string_view(::SDL_GetCurrentVideoDriver()) == "offscreen";
}

void UseDisplay(const std::string& title) {
    ::SDL_SetMainReady();
    // The system shows it as what keeps the computer awake.
    ::SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());
    // Fingers come as fingers alone, or each press would count twice.
    ::SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    if (::SDL_Init(SDL_INIT_VIDEO) == 0) return;
    // Where there is no display, older versions of SDL come to this by themselves.
    ::SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (::SDL_Init(SDL_INIT_VIDEO) != 0) Fail("use the display");
}

WindowPlace ChoosePlace() {
    SDL_Rect usable;
    if (IsOffscreen() || ::SDL_GetDisplayUsableBounds(0, &usable) != 0) return {0, 0, 1280, 720};
    return WindowPlace::In({usable.x, usable.y, usable.w, usable.h});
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
    UseDisplay(title);
    EndWithTheTerminal();
    isOffscreen = IsOffscreen();
    const char* wanted = std::getenv("SDL_VIDEODRIVER");
    isMissingDisplay = isOffscreen && !(wanted && std::string_view(wanted).find("offscreen") != std::string_view::npos);
    // The processor draws then, and shall do so beside the game's own work.
    if (isOffscreen) ::setenv("mesa_glthread", "true", 0);

    ::SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    ::SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    ::SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    constexpr Uint32 Flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    const bool isSizeGiven = width > 0;
    const WindowPlace place =
        isSizeGiven ? WindowPlace{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height} : ChoosePlace();
    SDL_Window* opened = ::SDL_CreateWindow(title.c_str(), place.x, place.y, place.width, place.height, Flags);
    window = opened;
    if (!window) Fail("open a window");
    if (!isSizeGiven) ::SDL_SetWindowMinimumSize(opened, 480, 270);
    context = ::SDL_GL_CreateContext(opened);
    if (!context) Fail("draw with OpenGL ES 3");
#ifdef __SANITIZE_ADDRESS__
    KeepLibrariesLoaded();
#endif
    TakeSizeOf(opened);
    playerInput = std::make_unique<PlayerInput>();
    keyboardClaim = std::make_unique<KeyboardClaim>();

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

void Window::SetIcon(const Image& icon) {
    Image fromTop = icon;
    for (int y = 0; y < icon.height; ++y) std::copy_n(&icon.At(0, icon.height - 1 - y), icon.width, &fromTop.At(0, y));
    SDL_Surface* surface = ::SDL_CreateRGBSurfaceWithFormatFrom(
        fromTop.pixels.data(), icon.width, icon.height, 32, icon.width * int(sizeof(Pixel)), SDL_PIXELFORMAT_RGBA32);
    ::SDL_SetWindowIcon(static_cast<SDL_Window*>(window), surface);
    ::SDL_FreeSurface(surface);
}

double Window::FrameRateLimit() {
    if (isMinimized) return 30;  // no picture sets the pace
    const int picturesPerFrame = Display::VerticalSync();
    if (picturesPerFrame <= 0) return Display::TargetFrameRate();
    constexpr double UsualRate = 60;
    if (isOffscreen) return UsualRate / picturesPerFrame;
    // Asked for each time, since the window may have moved to another screen.
    SDL_DisplayMode mode;
    const int display = ::SDL_GetWindowDisplayIndex(static_cast<SDL_Window*>(window));
    const bool isKnown = ::SDL_GetCurrentDisplayMode(display, &mode) == 0 && mode.refresh_rate > 0;
    return pace.Limit((isKnown ? mode.refresh_rate : UsualRate) / picturesPerFrame);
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
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) hasFocus = true;
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) hasFocus = false;
                TellFocus();
                SetMinimized(::SDL_GetWindowFlags(static_cast<SDL_Window*>(window)) & SDL_WINDOW_MINIMIZED);
                if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) TakeSizeOf(static_cast<SDL_Window*>(window));
                break;
            default:
                keyboardClaim->Read(event);
                playerInput->Read(event);
        }
    }
    TellFocus();
    playerInput->FollowTextWish();
}

void Window::TellFocus() {
    const bool isHeard = hasFocus && !keyboardClaim->IsLasting();
    if (isHeard == toldFocus) return;
    toldFocus = isHeard;
    // A driver may make a hidden window wait, and a shown one not, or the other way round.
    pace = {};
    Application::FocusChanged().RaiseGuarded(isHeard);
    if (!isHeard) InputQueue::ReleaseAll();
}

void Window::SetMinimized(bool value) {
    if (value == isMinimized) return;
    isMinimized = value;
    Application::PauseChanged().RaiseGuarded(value);
    Painter::SetDrawsOnDemand(value);
    if (value) {
        ::SDL_EnableScreenSaver();
    } else {
        ::SDL_DisableScreenSaver();
    }
}

void Window::Show() {
    if (isMinimized) return;
    if (verticalSync != Display::VerticalSync()) {
        verticalSync = Display::VerticalSync();
        // Where the driver can, a late picture is shown at once. It would wait for the next turn otherwise, and a game
        // that is a little too slow for the display would run at half the rate.
        if (verticalSync != 1 || ::SDL_GL_SetSwapInterval(-1) != 0) ::SDL_GL_SetSwapInterval(verticalSync);
    }
    ::SDL_GL_SwapWindow(static_cast<SDL_Window*>(window));
}

}  // namespace Engine
