/*
 * Turns a press of Escape into two events, one after the other, and offers each as a stream. A
 * check in every frame raises them, unless text was being typed when the input was last updated.
 */
#include "ui/framework/navigation/NavInputHandler.h"

#include "core/lifetime/PerScene.h"
#include "core/logs/Log.h"
#include "engine/events/Streams.h"
#include "engine/input/Input.h"

namespace Vrumble {
namespace {

/// Ends with the handler, also when that is gone before anybody subscribes.
Stream<Unit> Observe(Event<> NavInputHandler::*event) {
    // The handler is looked up when the stream is made, not when somebody subscribes, so the
    // stream stays with the scene in which it was asked for.
    return Stream<Unit>(
        [handler = Handle<NavInputHandler>(&NavInputHandler::Instance()), event](Observer<Unit> observer) {
            if (handler) return (handler.Get()->*event).Subscribe([next = std::move(observer.next)] { next({}); });
            observer.completed();
            return Disposable();
        });
}

}  // namespace

DEFINE_TYPE(NavInputHandler, BASES(DisposableBehaviour))

NavInputHandler& NavInputHandler::Instance() {
    return PerScene<NavInputHandler>::Current("NavInputHandler");
}

Stream<Unit> NavInputHandler::ObserveEveryBackCommand() {
    return Observe(&NavInputHandler::backButtonPressed);
}
Stream<Unit> NavInputHandler::ObserveBackCommandFirst() {
    return Observe(&NavInputHandler::backButtonPressing);
}

void NavInputHandler::OnCreate() {
    // Noted at the input update, because the same key press may have closed the text field by the
    // time HandleInput looks.
    AddToThis(Input::Updated().Subscribe([this] { wasTyping = Input::IsTextWanted(); }));
    AddToThis(Streams::EveryFrame().Subscribe([this](Unit) { HandleInput(); }));
}

void NavInputHandler::HandleInput() {
    if (!Input::WentDown(Key::Escape) || wasTyping) return;
    // The early event has to come first: listeners to the second may already change the screen.
    backButtonPressing.RaiseGuarded();
    backButtonPressed.RaiseGuarded();
    Log::UI().AddText("input: pressed back button");
}

}  // namespace Vrumble
