/*
 * Leads a reloadable effect from Ready to Active to Reloading and back to Ready. Entry subscribes
 * a state to its own end, which is the effect's Activated event for Ready and a timer for the
 * others. GoOn then creates the next state, and SetAsCurrent has the effect go over to it and
 * tells the effect which phase has begun.
 */
#include "core/effects/ReloadableState.h"

#include <algorithm>

#include "core/effects/IReloadableStateListener.h"
#include "core/effects/IStatableReloadable.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/time/Time.h"

namespace Vrumble {

ReloadableState::ReloadableState(IStatableReloadable& context, Kind kind) : context(context), kind(kind) {
    // The duration is read once, so a change in the effect's settings counts from the next state
    // on. Ready keeps 0.
    if (kind != Kind::Ready) duration = kind == Kind::Active ? context.ActiveDuration() : context.ReloadDuration();
}

void ReloadableState::SetAsCurrent() {
    // The transition comes first, so that the listener is told only when the new state is in
    // place. The state must already be held by a shared_ptr, or shared_from_this throws.
    context.TransitionTo(shared_from_this());
    Notify(context);
}

void ReloadableState::Notify(IReloadableStateListener& listener) const {
    if (kind == Kind::Ready) listener.OnReloadEnd();
    if (kind == Kind::Active) listener.OnActivate();
    if (kind == Kind::Reloading) listener.OnReloadStart();
}

void ReloadableState::Entry() {
    startTime = Time::Now();
    const Stream<Unit> end = kind == Kind::Ready ? Streams::From(context.Activated()) : Streams::Timer(duration);
    subscriptions.Add(end.Subscribe([this](Unit) { GoOn(); }));
}

void ReloadableState::Exit() {
    isExited = true;
    subscriptions.Dispose();
}

void ReloadableState::EnsureValidity_ThrowIfNot() const {
    if (isExited) throw InvalidOperationError(Format("access attempt to invalid state {0}", kind));
}

void ReloadableState::Interrupt() {
    // Ready waits for use, not for time, so it has nothing to cut short. A state that was never
    // entered has no subscription and is left alone too.
    if (kind != Kind::Ready && subscriptions.Count() > 0) GoOn();
}

void ReloadableState::GoOn() {
    const Pointer self = shared_from_this();  // the effect is about to let go of it
    if (kind == Kind::Active) context.Deactivate();
    Create(context, kind == Kind::Ready    ? Kind::Active
                    : kind == Kind::Active ? Kind::Reloading
                                           : Kind::Ready)
        ->SetAsCurrent();
}

float ReloadableState::TimeLeft() const {
    return float(std::max(0., EndTime() - Time::Now()));
}

}  // namespace Vrumble
