/*
 * Shows, hides and observes views by way of their handlers. Show() and Hide() go through DoSafe(),
 * which turns a missing part or an exception into a log entry, while the unsafe forms call the
 * handler directly. The observing functions share Observe(), which looks up the handler only when
 * somebody subscribes.
 */
#include "ui/framework/views/ViewExtensions.h"

#include "engine/base/Error.h"
#include "engine/events/StreamOperators.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/IShowHideHandler.h"
#include "ui/framework/views/View.h"

namespace Vrumble::ViewExtensions {
namespace {

/// Plain objects count as alive.
template <class T>
bool Lives(const T* subject) {
    if (!subject) return false;
    // A pointer can be set while its scene object is already destroyed, so null alone isn't
    // enough. The cast gives null for what isn't an Object, and that counts as alive.
    const auto* object = dynamic_cast<const Object*>(subject);
    return !object || !object->IsDestroyed();
}

void DoSafe(IView<>* view, void (IShowHideHandler::*action)()) {
    try {
        // Inside the try block, because asking for the handler may initialize the view and throw,
        // too.
        IShowHideHandler* handler = IsValidSelf(view) ? view->GetShowHideHandler() : nullptr;
        if (IsValidSelf(handler)) return (handler->*action)();
        // Reached with a dead view or a dead handler; the view is checked again to name the right
        // one.
        const char* missing = IsValidSelf(view) ? "show/hide handler" : "view";
        View<>::LogMessage(std::string("failed view operation: ") + missing + " doesn't exists", LogType::Error);
    } catch (...) {
        const ErrorDescription error = Describe(std::current_exception());
        View<>::LogMessage(error.message + "\n" + error.trace, LogType::Exception);
    }
}

/// The handler of a view is the same for its whole life, so it can be asked for at each subscription.
template <class T, class GetHandler>
Stream<T*> Observe(T& subject, Event<>& (IShowHideHandler::*event)(), GetHandler getHandler) {
    // Holds a handle, as the subject may be gone by the time of the subscription.
    return Stream<T*>([subject = Handle<T>(&subject), event, getHandler](Observer<T*> observer) {
        IShowHideHandler* handler = subject ? getHandler(*subject) : nullptr;
        if (!handler) {
            // With no handler nothing can ever be sent, so the observer is told of the end at
            // once.
            observer.completed();
            return Disposable();
        }
        // Only `next` is passed on: the end of the subject doesn't complete the stream.
        return (handler->*event)().Subscribe([subject, next = std::move(observer.next)] { next(subject); });
    });
}

IShowHideHandler* HandlerOf(IView<>& view) {
    return view.GetShowHideHandler();
}
// Lets Observe() treat a handler like a view, with itself as the handler.
IShowHideHandler* Itself(IShowHideHandler& handler) {
    return &handler;
}

}  // namespace

void Show(IView<>* view) {
    DoSafe(view, &IShowHideHandler::Show);
}
void Hide(IView<>* view) {
    DoSafe(view, &IShowHideHandler::Hide);
}
void SetShowing(IView<>* view, bool value) {
    value ? Show(view) : Hide(view);
}

void ShowUnsafe(IView<>& view) {
    // Neither the view nor its handler is checked here, so both must exist.
    view.GetShowHideHandler()->Show();
}
void HideUnsafe(IView<>& view) {
    view.GetShowHideHandler()->Hide();
}

bool IsValidSelf(const IView<>* view) {
    return Lives(view);
}
bool IsValidSelf(const IShowHideHandler* handler) {
    return Lives(handler);
}
bool IsValid(IView<>* view) {
    // Asking for the handler isn't a mere look: it starts a View<> that hasn't begun yet. The
    // order matters, as a dead view must not be asked.
    return IsValidSelf(view) && IsValidSelf(view->GetShowHideHandler());
}
bool IsVisible(const IShowHideHandler& handler) {
    return handler.State().IsShowing();
}
bool IsVisible(IView<>& view) {
    return IsVisible(*view.GetShowHideHandler());
}

Stream<IView<>*> Showed_AsObservable(IView<>& view) {
    return Observe(view, &IShowHideHandler::Shown, &HandlerOf);
}
Stream<IView<>*> Hided_AsObservable(IView<>& view) {
    return Observe(view, &IShowHideHandler::Hided, &HandlerOf);
}
Stream<IShowHideHandler*> Showed_AsObservable(IShowHideHandler& handler) {
    return Observe(handler, &IShowHideHandler::Shown, &Itself);
}
Stream<IShowHideHandler*> Hided_AsObservable(IShowHideHandler& handler) {
    return Observe(handler, &IShowHideHandler::Hided, &Itself);
}

Disposable Showed_AddSingleTimeListener(IView<>& view, std::function<void()> listener) {
    // First() ends the subscription after one event. The Disposable can end it earlier, and then
    // the listener doesn't run.
    return Showed_AsObservable(view).First().Subscribe([listener = std::move(listener)](IView<>*) { listener(); });
}
Disposable Hided_AddSingleTimeListener(IView<>& view, std::function<void()> listener) {
    return Hided_AsObservable(view).First().Subscribe([listener = std::move(listener)](IView<>*) { listener(); });
}

}  // namespace Vrumble::ViewExtensions
