/*
 * Ties a view to its show/hide handler. EnsureInitialized() obtains the handler, connects the four
 * virtual methods to its events and then calls OnInit(). Creation and GetShowHideHandler() both
 * lead there, and whichever comes first does the work.
 */
#include "ui/framework/views/View.h"

#include "core/logs/Log.h"
#include "engine/base/FirstUse.h"
#include "ui/framework/views/ShowHideHandler.h"
#include "ui/framework/views/ViewUtility.h"

namespace Vrumble {

DEFINE_TYPE(View<>, BASES(DisposableBehaviour))

IShowHideHandler* View<>::GetShowHideHandler() {
    EnsureInitialized();
    return showHideHandler;
}

IShowHideHandler* View<>::GetOrCreateShowHideHandler() {
    return &ViewUtility::GetOrCreateShowHideHandler(this);
}

void View<>::EnsureInitialized() {
    if (initialized) return;
    // Set first, so that a call coming back here during the setup doesn't subscribe twice.
    initialized = true;
    showHideHandler = GetOrCreateShowHideHandler();
    IShowHideHandler& handler = *showHideHandler;
    auto* animated = dynamic_cast<AnimatedShowHideHandler*>(&handler);
    // Without a start event this shares Shown with OnShow(), and is subscribed before it to run
    // first.
    AddToThis((animated ? animated->ShowStarted() : handler.Shown()).Subscribe([this] { OnBeforeShow(); }));
    AddToThis((animated ? animated->HideStarted() : handler.Hided()).Subscribe([this] { OnBeforeHide(); }));
    AddToThis(handler.Shown().Subscribe([this] { OnShow(); }));
    AddToThis(handler.Hided().Subscribe([this] { OnHide(); }));
    OnInit();
}

void View<>::LogMessage(const std::string& message, LogType type) {
    static FirstUse<Log> log("view", Log::Options::Create_16KB());
    log->AddLines(type, {message});
}

}  // namespace Vrumble
