#pragma once

#include <functional>
#include <memory>
#include <unordered_map>

#include "core/lifetime/SceneSingleton.h"
#include "core/timers/TimerBadge.h"
#include "engine/time/Routine.h"

namespace Vrumble::Common::Timers {

/// Runs actions later, again and again, or in every frame, on game time. Lies in the first scene and survives scene
/// changes. Adding without a live timer raises NullReferenceError; stopping what doesn't run does nothing.
///
/// What an action throws goes to the console, and the others run on.
class Timer final : public SceneSingleton<Timer> {
public:
    DECLARE_TYPE(Timer)

    using Action = std::function<void()>;
    using Badge = std::shared_ptr<TimerBadge>;

    Timer() { dontDestroyOnLoad = true; }
    static bool Exists() { return Instance(); }

    /// Calls back once, after `seconds`. The callback may be empty.
    static Badge Set(float seconds, Action callback);
    /// Runs the action at once, then after every interval.
    static Badge Repeat(Action action, float interval);
    /// Repeats the action at every interval, for `timer` seconds.
    static Badge Repeat(Action action, float interval, float timer);
    /// Ends what `Set` or `Repeat` began.
    static void Stop(const Badge& badge);
    static void StopAllRegular();

    /// Runs the action in every frame, in the order of registration.
    static Badge RunInUpdate(Action action);
    /// Runs the action in every frame for `timer` seconds, then `endCallback` once.
    static Badge RunInUpdate(Action action, float timer, Action endCallback = nullptr);
    static void StopUpdate(const Badge& badge);
    static void StopAllUpdate();

    /// Runs the action in every physics step, in the order of registration.
    static Badge RunInFixedUpdate(Action action);
    static void StopFixedUpdate(const Badge& badge);
    static void StopAllFixedUpdate();

    static void StopAll();

protected:
    void OnPhysicsStep() override { fixedUpdateActions.Run(); }
    void OnFrame() override { updateActions.Run(); }
    void OnDestroy() override;

private:
    /// Actions that run together until each is stopped.
    class ActionList {
    public:
        Badge Add(Action action);
        void Stop(const Badge& badge);
        void StopAll();
        void Run() { event.RaiseGuarded(); }

    private:
        Event<> event;
        std::unordered_map<Badge, Disposable> subscriptions;
    };

    static Timer& Live();
    static Routine CallOnce(Handle<Timer> timer, Badge badge, Action callback);
    static Routine CallRepeatedly(Action action, float interval);

    Badge MakeBadge(float duration) const;
    void Start(const Badge& badge, Routine routine);
    void StopTimers();

    std::unordered_map<Badge, RoutineHandle> timerRoutines;
    ActionList updateActions;
    ActionList fixedUpdateActions;
};

}  // namespace Vrumble::Common::Timers
