/*
 * Raises a noticed touch to the subscribers, between two hooks, and ends the trigger afterwards if
 * it works only once.
 */
#include "world/interaction/triggers/BaseTriggerComponent.h"

namespace Vrumble {

DEFINE_TYPE(BaseTriggerComponent, BASES(DisposableBehaviour) FIELDS(once))

void BaseTriggerComponent::OnTriggered(const InteractionEntry& entry) {
    if (!CanContinueWork()) return;
    // Set before the event is raised, so with `once` a touch that arrives while subscribers are
    // running is already refused.
    isDone = true;
    OnBeforeInvoke(entry);
    triggered.Raise(entry);
    OnAfterInvoke(entry);
    // Without `once` this condition never holds, and the trigger lives on.
    if (!CanContinueWork()) Dispose();
}

}  // namespace Vrumble
