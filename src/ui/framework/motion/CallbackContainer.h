#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/animation/Animator.h"
#include "engine/events/EventList.h"
#include "engine/time/Routine.h"

namespace Vrumble {

/// Hands on what an animation calls, and waits for animations to pass.
class CallbackContainer final : public Component {
    DECLARE_TYPE(CallbackContainer)
public:
    EventList<>& OnInvokeEvent() { return onInvokeEvent; }
    /// Called by animations.
    void InvokeCallback() { onInvokeEvent.Invoke(); }

    AnimatorState CurrentAnimState() const { return animator->CurrentState(); }
    void StartAnimAndWaitForEnd();
    /// Runs the action when the animator has gone to another state that many times.
    void SkipAnims(int count, std::function<void()> onEnd = nullptr);

protected:
    void OnStart() override { animator = Get<Animator>(); }

private:
    static Routine Skip(Handle<CallbackContainer> container, int count, std::function<void()> onEnd);

    EventList<> onInvokeEvent;
    Handle<Animator> animator;
};

}  // namespace Vrumble
