/*
 * Keeps the open windows as a stack shared by all windows, next to the overlay and the main
 * window. OpenNextWindow puts a window on top and hides those it replaces; OpenPrevWindow takes
 * the top one off and shows what lies below, or the main window. Both hand the options of the
 * window that comes up to the overlay. Pop-ups are the exception in the stack: the window under
 * them stays visible, and they lose their entry when they close.
 */
#include "ui/framework/navigation/NavigableWindow.h"

#include <utility>

#include "engine/base/FirstUse.h"
#include "engine/scene/Transform.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/navigation/WindowUnlocks.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {
namespace {

struct Navigation {
    Handle<NavigationOverlay> overlay;
    Handle<NavigableWindow> main;
    // Oldest first, the current window last. Entries are handles, because a window may be
    // destroyed while it is still listed.
    std::vector<Handle<NavigableWindow>> history;
};

Navigation& State() {
    static FirstUse<Navigation> state;
    return state;
}

/// Null when the window is gone.
NavigableWindow* Pop() {
    // Callers make sure that the history isn't empty, as back() on an empty vector is undefined.
    const Handle<NavigableWindow> top = State().history.back();
    State().history.pop_back();
    return top;
}

bool IsPopup(const NavigableWindow& window) {
    return HasFlag(window.GetOverlayOptions(), OverlayOptions::ShowPrev);
}

/// A pop-up stands in the history once, and only while it is open: going back never brings a closed one again.
void ForgetIfPopup(const NavigableWindow& window) {
    if (IsPopup(window))
        std::erase_if(State().history, [&](const Handle<NavigableWindow>& entry) { return entry.Get() == &window; });
}

}  // namespace

DEFINE_TYPE(NavigableWindow, BASES(EventableWindow) CALLS(Show, ShowWithHighestPriority, Hide, Refresh))

NavigationOverlay* NavigableWindow::Overlay() {
    return State().overlay;
}
NavigableWindow* NavigableWindow::Main() {
    return State().main;
}
NavigableWindow* NavigableWindow::Current() {
    return State().history.empty() ? nullptr : State().history.back().Get();
}
const std::vector<Handle<NavigableWindow>>& NavigableWindow::History() {
    return State().history;
}

// Without an overlay the window is only shown, and the history stays as it is.
void NavigableWindow::Show() {
    if (NavigationOverlay::Current()) OpenNextWindow(this);
    InternalShow();
}

void NavigableWindow::ShowWithHighestPriority() {
    Show();
    GetTransform().SetAsLastSibling();
}

// Only the window on top goes back through the overlay. Any other is hidden where it is: a pop-up
// loses its entry, while an ordinary window keeps it and can come up again on the way back.
void NavigableWindow::Hide() {
    NavigationOverlay* overlay = NavigationOverlay::Current();
    if (overlay && Current() == this) {
        overlay->Back();
    } else {
        ForgetIfPopup(*this);
        IntenalHide();
    }
}

void NavigableWindow::InternalShow() {
    ViewExtensions::Show(this);
}
void NavigableWindow::IntenalHide() {
    ViewExtensions::Hide(this);
}

MenuButtonBase* NavigableWindow::AssotiatedButton() const {
    return assotiatedButton;
}
void NavigableWindow::SetAssotiatedButton(MenuButtonBase* value) {
    assotiatedButton = value;
}

// Neither shows the window nor puts it into the history.
void NavigableWindow::SetAsMain() {
    State().main = this;
    ApplyOptions(GetOverlayOptions());
}

int NavigableWindow::GetOpenLevel() const {
    const int inMissions = GetLevelInMissions(WindowName());
    // A level found in the missions wins over the timeline, and a negative one means that it isn't
    // there. Missions 2 gives 3; missions -1 with timeline 6 gives 7.
    return (inMissions >= 0 ? inMissions : GetLevelInTimeline(WindowName())) + 1;
}

void NavigableWindow::OpenNextWindow(NavigableWindow* next) {
    if (!next || next->IsDestroyed()) return;
    if (!IsPopup(*next)) LeaveCurrentWindows();
    // A pop-up that is already open moves to the top instead of being listed twice.
    ForgetIfPopup(*next);
    State().history.push_back(next);
    ApplyOptions(next->GetOverlayOptions());
    next->InternalShow();
}

// Hides everything down to and including the topmost ordinary window, which alone keeps its entry.
// From A with the pop-ups P and Q above it, Q and P are removed and hidden, then A is hidden and
// stays as the only entry.
void NavigableWindow::LeaveCurrentWindows() {
    auto& history = State().history;
    while (!history.empty()) {
        // A copy, because pop_back destroys the entry and the window is still needed afterwards.
        const Handle<NavigableWindow> window = history.back();
        const bool isOver = !window || IsPopup(*window);
        if (isOver) history.pop_back();
        if (window) window->IntenalHide();
        if (!isOver) return;
    }
}

// With A below B, it takes B off, shows and refreshes A, and only then hides B. When the main
// window is the only entry, nothing is taken off and it is merely shown and refreshed again.
void NavigableWindow::OpenPrevWindow() {
    const Handle<NavigableWindow> old = Current();
    auto& history = State().history;
    // The main window is never left, and takes the place of one that is gone: the next window has to hide it.
    const bool isHome = history.size() == 1 && old && old.Get() == Main();
    if (!history.empty() && !isHome) Pop();
    if (!history.empty() && !Current()) history.back() = Main();
    const Handle<NavigableWindow> target = Current() ? Current() : Main();
    if (target) {
        ApplyOptions(target->GetOverlayOptions());
        target->InternalShow();
        target->Refresh();
    }
    // A window that was opened twice in a row is both.
    if (old && old.Get() != target.Get()) old->IntenalHide();
}

void NavigableWindow::OpenHomeWindow() {
    if (NavigableWindow* home = PullHomeWindow()) home->Show();
}

// Hides every listed window that still exists and empties the history. The main window is
// refreshed but not shown, which is left to the caller; the result is null when there is none.
NavigableWindow* NavigableWindow::PullHomeWindow() {
    while (!State().history.empty())
        if (NavigableWindow* window = Pop()) window->IntenalHide();
    if (NavigableWindow* main = Main()) main->Refresh();
    return Main();
}

// Takes the topmost living window off the history and returns it without showing or hiding it.
// Entries whose window is gone are dropped on the way. If none is left, the main window is
// returned.
NavigableWindow* NavigableWindow::PullPrevWindow() {
    while (!State().history.empty())
        if (NavigableWindow* window = Pop()) return window;
    return PullHomeWindow();
}

// Unlike OpenPrevWindow, this neither shows the window below nor applies its options.
void NavigableWindow::HideCurrentWindow() {
    if (NavigableWindow* current = Current()) {
        Pop();
        current->IntenalHide();
    }
}

void NavigableWindow::ApplyOptions(OverlayOptions options) {
    if (NavigationOverlay* overlay = Overlay()) overlay->ApplyOptions(options);
}

void NavigableWindow::RegisterOverlay(NavigationOverlay& overlay) {
    State().overlay = &overlay;
    // The state is static and would outlive the overlay, so its disposal clears the main window
    // and the history.
    overlay.AddToThis(Disposable([] {
        State().main = nullptr;
        State().history.clear();
    }));
}

bool NavigableWindow::IsWindowAvailable(const TypeInfo& type) {
    return WindowUnlocks::IsAvailable(type.name);
}

bool NavigableWindow::IsWindowOpenedInTimeline(const std::string& name) {
    return WindowUnlocks::IsWindowOpenedInTimeline(name);
}

int NavigableWindow::GetLevelInTimeline(const std::string& name) {
    return WindowUnlocks::GetLevelInTimeline(name);
}

int NavigableWindow::GetLevelInMissions(const std::string& name) {
    return WindowUnlocks::GetLevelInMissions(name);
}

}  // namespace Vrumble
