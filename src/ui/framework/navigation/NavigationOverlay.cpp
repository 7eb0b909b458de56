/*
 * Shows the back and home buttons and the money bar over the current window, and turns clicks and
 * the back key into calls of `NavigableWindow`'s static navigation. A back press is handled in two
 * stages: one subscription decides whether it may navigate, a second one acts on that. The
 * decision depends on a shared list of blocker views, which registered views enter when shown and
 * leave when hidden or unregistered. What lies under the centre of the screen tells whether such a
 * view is in front of the window.
 */
#include "ui/framework/navigation/NavigationOverlay.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "core/base/WhileAlive.h"
#include "core/logs/Log.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/events/Streams.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/EventSystem.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/navigation/NavInputHandler.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/IShowHideHandler.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/FreshWindows.h"
#include "ui/framework/windows/LOG_UIEVENT.h"

namespace Vrumble {
namespace {

// Reads as null once that overlay is gone, so the overlay of the next scene can take its place in
// `OnCreate`.
Handle<NavigationOverlay> current;

/// The views that are registered and shown.
std::vector<Handle<Transform>>& BlockerViews() {
    static FirstUse<std::vector<Handle<Transform>>> views;
    return views;
}

// Compares addresses, so a view that has ended, whose handle gives null, matches no place.
bool IsBlocker(const Transform& place) {
    return std::ranges::any_of(BlockerViews(), [&](const Handle<Transform>& view) { return view.Get() == &place; });
}

/// Whether a press on the centre of the screen would reach the window.
bool IsInFront(const SimpleWindow& window) {
    const std::vector<EventSystem::Hit> hits = EventSystem::HitsAt(Vector2(Display::Width(), Display::Height()) / 2);
    const Transform* place = hits.empty() ? nullptr : &hits.front().graphic->GetTransform();
    while (place && place != &window.GetTransform() && !IsBlocker(*place)) place = place->Parent();
    return place == &window.GetTransform();
}

std::string PlaceText(const Handle<Transform>& place) {
    return Format("{0} (id {1})", place ? place->Name() : "null", place ? std::int64_t(place->Id()) : -1);
}

void AddBlocker(Transform& place) {
    // A view can be in the list already, as registration enters one that is showing; a second
    // entry would only repeat it in the log.
    if (!IsBlocker(place)) BlockerViews().push_back(&place);
    Log::UI().AddText("added blocker: " + place.Name());
}

/// `id` finds it also after its end.
void RemoveBlocker(ObjectId id, const std::string& name) {
    std::erase_if(BlockerViews(), [id](const Handle<Transform>& view) { return view.Id() == id; });
    Log::UI().AddText("removed blocker: " + name);
}

void ShowWay(Button* button, bool value) {
    // Leaving early when nothing changes keeps `Renew` to the moments when a hidden button really
    // appears.
    if (!button || button->Owner().IsActiveSelf() == value) return;
    button->Owner().SetActive(value);
    if (value) FreshWindows::Renew(*button);  // it comes where the menu has buttons of its own
}

std::string NameOf(const NavigableWindow* window) {
    return window ? window->WindowName() : "";
}

}  // namespace

DEFINE_TYPE(NavigationOverlay, BASES(SimpleWindow) FIELDS(backBtn, homeBtn, moneyBar) CALLS(Back, Home))

NavigationOverlay* NavigationOverlay::Current() {
    return current;
}

void NavigationOverlay::OnCreate() {
    // A second overlay removes itself before it registers or subscribes to anything, so the first
    // one stays in charge and a press isn't handled twice.
    if (current) {
        Owner().SetActive(false);
        Destroy(&Owner());
        return;
    }
    current = this;
    NavigableWindow::RegisterOverlay(*this);
    // The decision is taken here because other listeners may close a dialog on the same press.
    // Judged after them, the blocker would be gone and the press would navigate as well.
    AddToThis(NavInputHandler::ObserveBackCommandFirst().Subscribe([this](Unit) { goesBack = AllowsBackKey(); }));
    AddToThis(NavInputHandler::ObserveEveryBackCommand().Subscribe([this](Unit) {
        // The exchange uses the decision up, so it can't carry over to another press.
        if (std::exchange(goesBack, false)) Back();
    }));
}

void NavigationOverlay::OnStart() {
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(backBtn, WhileAlive(*this, &NavigationOverlay::Back)));
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(homeBtn, WhileAlive(*this, &NavigationOverlay::Home)));
}

void NavigationOverlay::Back() {
    // Logged before navigating, since afterwards `Current()` may be a different window.
    LOG_UIEVENT::CLICK("Back", NameOf(NavigableWindow::Current()));
    NavigableWindow::OpenPrevWindow();
}

void NavigationOverlay::Home() {
    LOG_UIEVENT::CLICK("Home", NameOf(NavigableWindow::Current()));
    NavigableWindow::OpenHomeWindow();
}

void NavigationOverlay::HideWithMain() {
    ViewExtensions::Hide(this);
    NavigableWindow::HideCurrentWindow();
}

void NavigationOverlay::ApplyOptions(OverlayOptions options) {
    // `None` hides the overlay as a whole and leaves the buttons as they were, which is why
    // `AllowsBackKey` also asks `IsShowing`. Any other value shows it: 5 is `BackBtn` with
    // `MoneyBar`, so the home button goes off, while `ShowPrev` alone, 8, shows the overlay with
    // all three parts off.
    if (options == OverlayOptions::None) {
        ViewExtensions::Hide(this);
    } else {
        ShowWay(backBtn, HasFlag(options, OverlayOptions::BackBtn));
        ShowWay(homeBtn, HasFlag(options, OverlayOptions::HomeBtn));
        if (moneyBar) ViewExtensions::SetShowing(moneyBar, HasFlag(options, OverlayOptions::MoneyBar));
        ViewExtensions::Show(this);
    }
    Console::Log(Format("Applyin overlay options {0}", static_cast<int>(options)));
}

bool NavigationOverlay::AllowsBackKey() {
    // The key follows the button: a window whose options lack `BackBtn` doesn't react to it. The
    // blocker check stands last because it queries the event system and writes to the log.
    return backBtn && backBtn->Owner().IsActiveSelf() && IsShowing() && !CheckHasBlockers();
}

Disposable NavigationOverlay::RegisterBlockerView(Component* component) {
    auto* view = component && !component->IsDestroyed() ? dynamic_cast<IView<>*>(component) : nullptr;
    if (!view) {
        Console::Error("cant register non-IView blocker");
        return {};
    }
    IShowHideHandler& handler = *view->GetShowHideHandler();
    Transform& place = component->GetTransform();
    // A view that is showing already has had its `Shown` event before this subscription, so it is
    // entered by hand.
    if (handler.State().IsShowing() && !IsBlocker(place)) BlockerViews().push_back(&place);
    Log::UI().AddText("registered blocker: " + place.Name());

    const Disposable shown = handler.Shown().Subscribe([&place] { AddBlocker(place); });
    const Disposable hided = handler.Hided().Subscribe([&place] { RemoveBlocker(place.Id(), place.Name()); });
    // Id and name are copied because the place may be gone when this runs. The subscriptions end
    // first, so that no later event can enter the view again.
    return component->Own(Disposable([shown, hided, id = place.Id(), name = place.Name()] {
        shown.Dispose();
        hided.Dispose();
        RemoveBlocker(id, name);
    }));
}

bool NavigationOverlay::CheckHasBlockers() {
    const std::vector<EventSystem::Hit> hits = EventSystem::HitsAt(Vector2(Display::Width(), Display::Height()) / 2);
    const NavigableWindow* window = NavigableWindow::Current();
    // The first hit on either decides. Each belongs to the nearest of them above it: a dialog may lie inside the window
    // that asks.
    bool isBlocked = false, isDecided = false;
    // Hits that belong to neither a blocker nor the window, such as those on the overlay itself,
    // are passed over and the next hit is tried. When none decides, or nothing is hit, the key is
    // allowed.
    for (const EventSystem::Hit& hit : hits)
        for (const Transform* place = &hit.graphic->GetTransform(); place && !isDecided; place = place->Parent()) {
            isBlocked = IsBlocker(*place);
            isDecided = isBlocked || (window && place == &window->GetTransform());
        }

    std::vector<std::string> hitTexts, blockerTexts;
    for (const EventSystem::Hit& hit : hits) hitTexts.push_back(PlaceText(&hit.canvas->GetTransform()));
    for (const Handle<Transform>& view : BlockerViews()) blockerTexts.push_back(PlaceText(view));
    Log::UI().AddLines({std::string("back command ") + (isBlocked ? "denied" : "allowed"),
                        "raycast data:", Join(hitTexts, "\n"), "\nblockers:", Join(blockerTexts, ", ")});
    return isBlocked;
}

void NavigationOverlay::CloseByBackKey(SimpleWindow& window, std::function<void()> close) {
    const auto onKey = [&window, close = std::move(close)](Unit) {
        // In the next frame, so that no window behind it takes the same press.
        if (window.IsShowing() && IsInFront(window))
            window.AddToThis(Streams::NextFrame().Subscribe([close](Unit) { close(); }));
    };
    // The window owns both subscriptions, as the handler refers to it; a close still waiting for
    // the next frame is dropped if the window ends first.
    window.AddToThis(NavInputHandler::ObserveBackCommandFirst().Subscribe(onKey));
}

}  // namespace Vrumble
