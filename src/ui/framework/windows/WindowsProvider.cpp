/*
 * Keeps the pop-up windows it has made in a map by type, and loads one when it is first asked for.
 * Each new window leads to a sort of them all, which also drops the entries whose window is gone.
 */
#include "ui/framework/windows/WindowsProvider.h"

#include <algorithm>
#include <vector>

#include "core/logs/Log.h"
#include "engine/scene/Transform.h"

namespace Vrumble {
namespace {

Handle<WindowsProvider> currentProvider;

int PriorityOf(const SimpleWindow* window) {
    return dynamic_cast<const IProvidableWindow&>(*window).Priority();
}

}  // namespace

DEFINE_TYPE(WindowsProvider, BASES(Component) FIELDS(container))

Handle<WindowsProvider> WindowsProvider::Current() {
    return currentProvider;
}

void WindowsProvider::OnCreate() {
    currentProvider = this;
}

Transform& WindowsProvider::Container() {
    return container ? *container : GetTransform();
}

SimpleWindow* WindowsProvider::FindWindow(const TypeInfo& type) {
    const auto known = windowMap.find(&type);
    return known == windowMap.end() ? nullptr : known->second.Get();
}

SimpleWindow* WindowsProvider::GetWindow(const TypeInfo& type) {
    if (SimpleWindow* known = FindWindow(type)) return known;
    SimpleWindow* made = SimpleWindow::LoadAndCreate(type, Container());
    // A failed load stores null here; SortWindows erases it, so the next request tries again.
    windowMap[&type] = made;
    SortWindows();
    return made;
}

void WindowsProvider::SortWindows() {
    Log::UI().RestartTimer();
    std::erase_if(windowMap, [](const auto& entry) { return !entry.second; });
    if (windowMap.size() < 2) return;
    std::vector<SimpleWindow*> windows;
    for (const auto& [type, window] : windowMap) windows.push_back(window);
    // Ascending, and each then goes last in turn: priorities 5, 1, 3 end as 1, 3, 5, with 5 in
    // front.
    std::ranges::sort(windows, {}, &PriorityOf);
    for (SimpleWindow* window : windows) window->GetTransform().SetAsLastSibling();
    Log::UI().SaveTimeAndReset("window provider sorted at");
}

}  // namespace Vrumble
