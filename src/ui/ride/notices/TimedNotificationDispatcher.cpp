/*
 * Hands notices and timers to a small pool of views laid out in a row. Each request goes through
 * Take, which gets a view from GetAvailable, appends it to actives and lays out the row; then the
 * request starts the view. A view that completes moves from actives to availables for reuse, and
 * the end of the game mode terminates the active ones together.
 */
#include "ui/ride/notices/TimedNotificationDispatcher.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ride/GameMode.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/ride/notices/TimedNotification.h"

namespace Vrumble {

DEFINE_TYPE(TimedNotificationDispatcher, BASES(SimpleWindow) FIELDS(maxCapacity))

void TimedNotificationDispatcher::OnCreate() {
    if (GameMode* mode = GameMode::Current()) AddToThis(mode->OnGameOver().Subscribe([this] { TerminateAll(); }));
}

void TimedNotificationDispatcher::Notify(const std::string& titleText, float time) {
    Take(titleText).Notify(titleText, time, false);
}
void TimedNotificationDispatcher::Notify(const IShowable& showable, float time) {
    Take(showable.Info()).Notify(showable, time);
}
void TimedNotificationDispatcher::ShowTimer(float time, const std::string& titleText) {
    Take(titleText).Init(time, titleText, false);
}
void TimedNotificationDispatcher::ShowTimer(const IShowable& showable, float time) {
    Take(showable.Info()).Init(showable, time);
}

TimedNotification& TimedNotificationDispatcher::Take(const std::string& titleText) {
    TimedNotification& view = GetAvailable(titleText);
    actives.push_back(&view);
    ActualizeLayout();
    return view;
}

TimedNotification& TimedNotificationDispatcher::GetAvailable(const std::string& titleText) {
    // With room for two and A, B on show, a second A reuses its view and gives B, A; a C takes A's
    // view and gives B, C.
    auto used = std::ranges::find_if(actives, [&](const auto* view) { return view->GetText() == titleText; });
    if (used == actives.end()) {
        if (!availables.empty()) {
            TimedNotification& view = *availables.front();
            availables.erase(availables.begin());
            return view;
        }
        if (int(views.size()) < maxCapacity) return CreateView();
        // No view is free here, so the first in the row, the oldest, is taken. maxCapacity must be
        // at least 1, or there is no first.
        used = actives.begin();
    }
    TimedNotification& view = **used;
    actives.erase(used);
    return view;
}

TimedNotification& TimedNotificationDispatcher::CreateView() {
    if (!viewTemplate) viewTemplate = LoadFromResources<TimedNotification>();
    if (!viewTemplate) throw NullReferenceError("Notices have no template");
    TimedNotification& view = *Instantiate(*viewTemplate, &GetTransform());
    // Added once, at creation, since the view is reused and not destroyed.
    view.OnCompleted.Add([this, &view] { OnViewCompleted(view); }).KeepForever();
    views.push_back(&view);
    return view;
}

void TimedNotificationDispatcher::OnViewCompleted(TimedNotification& view) {
    std::erase(actives, &view);
    ActualizeLayout();
    availables.push_back(&view);
}

/// Puts the notices in a row in the middle.
void TimedNotificationDispatcher::ActualizeLayout() {
    if (actives.empty()) return;
    const float width = views.front()->GetRectTransform().Size().x;
    // Two views 200 wide stand at -100 and 100, three at -200, 0 and 200.
    float x = -width * float(actives.size() - 1) / 2;
    for (const TimedNotification* view : actives) {
        view->GetRectTransform().SetAnchoredPosition({x, 0});
        x += width;
    }
}

void TimedNotificationDispatcher::TerminateAll() {
    for (TimedNotification* view : actives) {
        // Terminate raises no OnCompleted, so OnViewCompleted doesn't change actives during the
        // loop.
        view->Terminate();
        availables.push_back(view);
    }
    actives.clear();
}

}  // namespace Vrumble
