/*
 * Keeps the program's version, its switches and its events in one state that all the functions
 * here share. The setters and `Quit` only store a value, and the event getters hand out the shared
 * event itself, for others to subscribe to or raise. Nothing here acts on a stored value.
 */
#include "engine/platform/Application.h"

#include <malloc.h>

#include "engine/base/FirstUse.h"

namespace Engine {
namespace {

struct State {
    std::string version = "0";
    bool isDeveloperBuild = false;
    bool isQuitRequested = false;
    Event<bool> focusChanged;
    Event<bool> pauseChanged;
    Event<> memoryLow;
    Event<> quitting;
};

// Built by the first call, so code that runs before `main` can use it too.
State& Current() {
    static FirstUse<State> state;
    return state;
}

}  // namespace

const std::string& Application::Version() {
    return Current().version;
}

void Application::SetVersion(std::string version) {
    Current().version = std::move(version);
}

bool Application::IsDeveloperBuild() {
    return Current().isDeveloperBuild;
}

void Application::SetDeveloperBuild(bool value) {
    Current().isDeveloperBuild = value;
}

Event<bool>& Application::FocusChanged() {
    return Current().focusChanged;
}

Event<bool>& Application::PauseChanged() {
    return Current().pauseChanged;
}

Event<>& Application::MemoryLow() {
    return Current().memoryLow;
}

void Application::ReturnFreeMemory() {
    ::malloc_trim(0);
}

Event<>& Application::Quitting() {
    return Current().quitting;
}

// Only sets the flag, which nothing here takes back; the caller runs on.
void Application::Quit() {
    Current().isQuitRequested = true;
}

bool Application::IsQuitRequested() {
    return Current().isQuitRequested;
}

}  // namespace Engine
