/*
 * Turns waits on an animator's states into streams. Each Do function hands one of the two routines
 * to Follow, which starts it afresh for each subscription and lets its finish through only if the
 * routine has called its end callback. The routines look at the animator once a frame through a
 * handle, so they notice when it is gone and finish without that call.
 */
#include "core/animation/AnimatorExtensions.h"

#include <memory>

#include "engine/base/NumberText.h"
#include "engine/events/Streams.h"
#include "engine/platform/Console.h"

namespace Vrumble::AnimatorExtensions {
namespace {

/// `make` is given what the routine calls at its end.
Stream<Unit> Follow(std::function<Routine(std::function<void()>)> make, std::function<void()> onEnd) {
    return Stream<Unit>([make, onEnd](Observer<Unit> observer) {
        // One flag for each subscription, shared by its routine and its filter, so that one
        // subscriber's end cannot pass for another's.
        const auto hasEnded = std::make_shared<bool>(false);
        const auto routine = [make, onEnd, hasEnded] {
            return make([onEnd, hasEnded] {
                *hasEnded = true;
                if (onEnd) onEnd();
            });
        };
        return Streams::FromRoutine(routine, FirstStep::NextFrame)
            .Where([hasEnded](Unit) { return *hasEnded; })
            .Subscribe(std::move(observer));
    });
}

Stream<Unit> SkipAnimations(Animator& animator, int count, std::function<void()> onEnd) {
    const Handle<Animator> handle = &animator;
    // Taken at this call, not at the subscription. However many changes happen between the two,
    // the routine counts them as one at most.
    const int hash = GetCurrentStateHash(animator, 0);
    return Follow([=](std::function<void()> end) { return SkipAnimationsRoutine(handle, count, std::move(end), hash); },
                  std::move(onEnd));
}

}  // namespace

Stream<Unit> DoOnEndAnimation(Animator& animator, std::function<void()> onEnd) {
    const Handle<Animator> handle = &animator;
    return Follow([=](std::function<void()> end) { return WaitForTimeRoutine(handle, 1, std::move(end)); },
                  std::move(onEnd));
}

Stream<Unit> DoOnNextAnimation(Animator& animator, std::function<void()> onEnd) {
    // With A playing at the call and B and C after it, A to B leaves a count of 1 and B to C
    // leaves 0, so the end comes as C begins.
    return SkipAnimations(animator, 2, std::move(onEnd));
}

Stream<Unit> DoAfterNextAnimation(Animator& animator, std::function<void()> onEnd) {
    return SkipAnimations(animator, 3, std::move(onEnd));
}

Routine WaitForTimeRoutine(Handle<Animator> animator, float targetTime, std::function<void()> onEnd) {
    // Reads whichever state is current in each frame, so after a transition it is the new state's
    // time that must reach the target.
    while (animator && animator->CurrentState().normalizedTime < targetTime) {
        co_await NextFrame();
        // The animator may have gone during the wait, hence the second check.
        if (animator) Console::Log(ToText(animator->CurrentState().normalizedTime));
    }
    if (animator && onEnd) onEnd();
}

// Only a different hash counts. A state that restarts itself goes unnoticed, and two changes
// between two looks count as one.
Routine SkipAnimationsRoutine(Handle<Animator> animator, int count, std::function<void()> onEnd, int currentStateHash) {
    while (animator && count > 0) {
        const int hash = GetCurrentStateHash(*animator, 0);
        if (hash == currentStateHash) {
            co_await NextFrame();
        } else {
            // No wait is needed here: the next turn finds equal hashes and waits then, unless the
            // count has reached 0.
            currentStateHash = hash;
            --count;
        }
    }
    if (animator && onEnd) onEnd();
}

}  // namespace Vrumble::AnimatorExtensions
