/*
 * Makes the designer's calls for an accepted touch, at once or after a delay.
 */
#include "world/interaction/listeners/BoundEventListener.h"

#include "core/routines/Routines.h"

namespace Vrumble {

DEFINE_TYPE(BoundEventListener, BASES(BaseListenerComponent) FIELDS(useDelay, delay, onInteract) CALLS(InvokeActions))

void BoundEventListener::OnValidationSucceed(const Interaction&) {
    if (useDelay) {
        // Each accepted touch starts a routine of its own, so several can wait side by side. With
        // `once`, a touch during the wait is already refused.
        Run(Routines::DelayedRoutine(delay, [this] { InvokeActions(); }));
    } else {
        InvokeActions();
    }
}

}  // namespace Vrumble
