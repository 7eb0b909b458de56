/*
 * Runs callbacks after a delay, at intervals, or through two lists of update actions, all kept by
 * the one live timer. Starting hands out a badge, which is the key for stopping that callback
 * later. The static starters raise NullReferenceError without a live timer, while the static
 * stoppers then do nothing. An entry leaves its map before its routine or subscription is stopped.
 */
#include "core/timers/Timer.h"

#include "engine/base/Error.h"
#include "engine/platform/Console.h"

namespace Vrumble::Common::Timers {

DEFINE_TYPE(Timer, BASES(SceneSingleton<Timer>))

Timer& Timer::Live() {
    if (!Exists()) throw NullReferenceError("No timer lives");
    return *Instance();
}

Timer::Badge Timer::Set(float seconds, Action callback) {
    Timer& timer = Live();
    const Badge badge = timer.MakeBadge(seconds);
    timer.Start(badge, CallOnce(&timer, badge, std::move(callback)));
    return badge;
}

Timer::Badge Timer::Repeat(Action action, float interval) {
    Timer& timer = Live();
    const Badge badge = timer.MakeBadge(TimerBadge::Endless);
    timer.Start(badge, CallRepeatedly(std::move(action), interval));
    return badge;
}

// Interval 2 and timer 5 call the action at about 0, 2 and 4 seconds. An early Stop leaves the
// second timer running, which then finds nothing to stop.
Timer::Badge Timer::Repeat(Action action, float interval, float timer) {
    const Badge badge = Repeat(std::move(action), interval);
    Set(timer, [badge] { Stop(badge); });
    return badge;
}

Routine Timer::CallOnce(Handle<Timer> timer, Badge badge, Action callback) {
    co_await Seconds(badge->Duration());
    // Removed and expired before the callback, so that a Stop with this badge inside it finds no
    // entry and leaves the running routine alone.
    timer->timerRoutines.erase(badge);
    badge->Expire();
    if (callback) callback();
}

Routine Timer::CallRepeatedly(Action action, float interval) {
    for (;;) {
        // The action comes before the wait: its first call happens at the start, not after one
        // interval.
        Guarded(action);
        co_await Seconds(interval);
    }
}

Timer::Badge Timer::MakeBadge(float duration) const {
    return std::make_shared<TimerBadge>(int(timerRoutines.size()), DateTime::Now(), duration);
}

void Timer::Start(const Badge& badge, Routine routine) {
    // Registered with an empty handle before the routine runs, so that its first call can already
    // remove the entry. The real handle is filled in afterwards.
    timerRoutines.emplace(badge, RoutineHandle());
    RoutineHandle handle = Run(std::move(routine));
    // The routine's first call may already have stopped everything.
    if (const auto entry = timerRoutines.find(badge); entry != timerRoutines.end()) {
        entry->second = handle;
    } else {
        handle.Stop();
    }
}

void Timer::Stop(const Badge& badge) {
    if (!Exists()) return;
    auto& routines = Live().timerRoutines;
    const auto entry = routines.find(badge);
    if (entry == routines.end()) return;
    // Copied out, because erasing destroys the entry that holds it.
    RoutineHandle routine = entry->second;
    routines.erase(entry);
    badge->Expire();
    routine.Stop();
}

void Timer::StopTimers() {
    // The map is emptied before the loop, so timers that start or stop meanwhile don't disturb the
    // iteration.
    for (auto& [badge, routine] : std::exchange(timerRoutines, {})) {
        badge->Expire();
        routine.Stop();
    }
}

Timer::Badge Timer::RunInUpdate(Action action) {
    return Live().updateActions.Add(std::move(action));
}

Timer::Badge Timer::RunInUpdate(Action action, float timer, Action endCallback) {
    const Badge badge = RunInUpdate(std::move(action));
    // This timer has its own badge, which isn't returned: after an early StopUpdate, `endCallback`
    // still comes when the time is up.
    Set(timer, [badge, endCallback = std::move(endCallback)] {
        StopUpdate(badge);
        if (endCallback) endCallback();
    });
    return badge;
}

Timer::Badge Timer::RunInFixedUpdate(Action action) {
    return Live().fixedUpdateActions.Add(std::move(action));
}

void Timer::StopUpdate(const Badge& badge) {
    if (Exists()) Live().updateActions.Stop(badge);
}

void Timer::StopFixedUpdate(const Badge& badge) {
    if (Exists()) Live().fixedUpdateActions.Stop(badge);
}

void Timer::StopAllRegular() {
    if (Exists()) Live().StopTimers();
}

void Timer::StopAllUpdate() {
    if (Exists()) Live().updateActions.StopAll();
}

void Timer::StopAllFixedUpdate() {
    if (Exists()) Live().fixedUpdateActions.StopAll();
}

void Timer::StopAll() {
    StopAllRegular();
    StopAllUpdate();
    StopAllFixedUpdate();
}

void Timer::OnDestroy() {
    // Not `StopAll`: a second timer that removes itself must leave the first one alone.
    StopTimers();
    updateActions.StopAll();
    fixedUpdateActions.StopAll();
}

Timer::Badge Timer::ActionList::Add(Action action) {
    const auto badge = std::make_shared<TimerBadge>(int(subscriptions.size()), DateTime::Now(), TimerBadge::Endless);
    // An empty action is replaced by one that does nothing, so its badge works like the others.
    if (!action) action = [] {};
    subscriptions[badge] = event.Subscribe(std::move(action));
    return badge;
}

void Timer::ActionList::Stop(const Badge& badge) {
    const auto entry = subscriptions.find(badge);
    if (entry == subscriptions.end()) return;
    badge->Expire();
    const Disposable subscription = entry->second;
    subscriptions.erase(entry);
    subscription.Dispose();
}

void Timer::ActionList::StopAll() {
    // Takes the whole map out first, as StopTimers does.
    for (const auto& [badge, subscription] : std::exchange(subscriptions, {})) {
        badge->Expire();
        subscription.Dispose();
    }
}

}  // namespace Vrumble::Common::Timers
