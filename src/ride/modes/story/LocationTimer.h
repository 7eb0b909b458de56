#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Collider;
}

namespace Vrumble {

class BaseInteractableObject;

/// The countdown of a story area, which the player beats by reaching a target. It runs on game time.
class LocationTimer final : public DisposableBehaviour {
    DECLARE_TYPE(LocationTimer)

public:
    /// Seconds of a whole countdown.
    float MaxValue() const { return _value; }
    /// Whether the time has run out.
    bool IsEnded() const { return _tempTime <= 0; }
    /// Whether the player has reached the target.
    bool IsTargetReached() const { return _triggerTrigged; }
    Vector3 TargetTriggerPosition() const;

    /// Begins a whole countdown and shows the target, unless one is running or paused.
    void StartTimer();
    void Pause();
    void Unpause();
    /// Ends the countdown without `TimerEnded`.
    void StopTimer();

    Event<>& TimerStarted() { return timerStarted; }
    /// Tells the remaining seconds in every frame of the countdown.
    Event<float>& ValueChanged() { return valueChanged; }
    /// Tells whether the target was reached.
    Event<bool>& TimerEnded() { return timerEnded; }

protected:
    void OnDisposing() override { StopTimer(); }

private:
    void RunCountdown();
    void Tick();
    void OnTriggered();
    void OnEnd();

    float _value = 120;                                   ///< seconds
    Handle<BaseInteractableObject> _interactableTrigger;  ///< the target
    Handle<Collider> _trigger;                            ///< its object is active while the countdown runs

    Event<> timerStarted;
    Event<float> valueChanged;
    Event<bool> timerEnded;
    Disposable _timer;
    Disposable arrival;
    float _tempTime = 60;  ///< seconds that remain
    bool _triggerTrigged = false;
    bool _started = false;
    bool _onPause = false;
};

}  // namespace Vrumble
