/*
 * Runs a given action and then the designer's calls, at once or after timeDelay seconds.
 */
#include "world/interaction/eventors/BaseEventor.h"

#include "core/routines/Routines.h"

namespace Vrumble {

DEFINE_TYPE(BaseEventor, BASES(Component) FIELDS(timeDelay, interrupt, serializedEvent))

void BaseEventor::BeginInvokation(std::function<void()> additionalAction) {
    // With a delay of 2 and contacts at 0 and 1 seconds, interrupt leaves one call, at 3; without
    // it there are two, at 2 and 3.
    if (interrupt) currentRoutine.Stop();
    auto invoke = [this, action = std::move(additionalAction)] {
        if (action) action();
        // Asked after the action has run, so the action can still change the answer.
        if (IsConditionsRequired()) serializedEvent.Invoke();
    };
    if (timeDelay == 0) {
        invoke();
    } else {
        currentRoutine = Run(Routines::DelayedRoutine(timeDelay, std::move(invoke)));
    }
}

}  // namespace Vrumble
