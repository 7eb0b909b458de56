#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/animation/Animator.h"
#include "engine/events/Stream.h"
#include "engine/time/Routine.h"

/// Waits for what an animator does on its first layer. Nothing happens before a subscription; then `onEnd` is called at
/// the end, and the stream sends once. When the animator is gone before, neither comes, and the stream just completes.
namespace Vrumble::AnimatorExtensions {

inline AnimatorState GetCurrentState(const Animator& animator, int layer) {
    return animator.CurrentState(layer);
}
inline int GetCurrentStateHash(const Animator& animator, int layer) {
    return animator.CurrentState(layer).fullPathHash;
}

/// Sends when the current state's clip is over.
Stream<Unit> DoOnEndAnimation(Animator& animator, std::function<void()> onEnd = nullptr);
/// Sends when the state that follows the one at this call has itself been left.
Stream<Unit> DoOnNextAnimation(Animator& animator, std::function<void()> onEnd = nullptr);
/// Sends when the second state after the one at this call has been left.
Stream<Unit> DoAfterNextAnimation(Animator& animator, std::function<void()> onEnd = nullptr);

/// Until the state's normalised time has come so far. It writes that time to the console in each frame it waits.
Routine WaitForTimeRoutine(Handle<Animator> animator, float targetTime, std::function<void()> onEnd);
/// Waits until the state has changed that many times since it was the given one.
Routine SkipAnimationsRoutine(Handle<Animator> animator, int count, std::function<void()> onEnd, int currentStateHash);

}  // namespace Vrumble::AnimatorExtensions
