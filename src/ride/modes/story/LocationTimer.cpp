/*
 * Counts down on a per-frame subscription until the time is up or the target is reached; both ways
 * lead through `OnEnd`. Pausing drops only that subscription, so the remaining time is kept and
 * the target can still be reached.
 */
#include "ride/modes/story/LocationTimer.h"

#include "engine/events/Streams.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "world/interaction/BaseInteractableObject.h"

namespace Vrumble {

DEFINE_TYPE(LocationTimer, BASES(DisposableBehaviour) FIELDS(_value, _interactableTrigger, _trigger))

Vector3 LocationTimer::TargetTriggerPosition() const {
    return _trigger->GetBounds().center;
}

void LocationTimer::StartTimer() {
    if (_started) return;
    arrival = _interactableTrigger->Triggered().Subscribe([this](const InteractionEntry&) { OnTriggered(); });
    _trigger->Owner().SetActive(true);
    _tempTime = _value;
    RunCountdown();
    _started = true;
    _onPause = false;
    timerStarted.Raise();
}

void LocationTimer::Pause() {
    if (!_started || _onPause) return;
    _onPause = true;
    _timer.Dispose();
}

void LocationTimer::Unpause() {
    if (!_started || !_onPause) return;
    _onPause = false;
    RunCountdown();
}

// Leaves `_tempTime` alone, so `IsEnded` still tells afterwards whether the time ran out.
void LocationTimer::StopTimer() {
    arrival.Dispose();
    _timer.Dispose();
    _started = false;
}

void LocationTimer::RunCountdown() {
    _timer = Streams::EveryFrame().Subscribe([this](Unit) { Tick(); });
}

void LocationTimer::Tick() {
    // Checked before the event, so listeners get only values above 0. With 0.01 s left and a frame
    // of 0.02 s, they hear 0.01 and the end comes in the next frame.
    if (IsEnded()) return OnEnd();
    valueChanged.Raise(_tempTime);
    _tempTime -= Time::Delta();
}

void LocationTimer::OnTriggered() {
    _triggerTrigged = true;
    OnEnd();
}

/// Stops first, so that a listener may begin the next countdown.
void LocationTimer::OnEnd() {
    StopTimer();
    _trigger->Owner().SetActive(false);
    timerEnded.Raise(_triggerTrigged);
}

}  // namespace Vrumble
