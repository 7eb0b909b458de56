/*
 * Relays an entering collider through BeginInvokation, so OnEvent waits for the same delay as the
 * designer's calls.
 */
#include "world/interaction/eventors/TriggerEventor.h"

namespace Vrumble {

DEFINE_TYPE(TriggerEventor, BASES(BaseEventor) FIELDS(OnEvent))

void TriggerEventor::OnTriggerEnter(Collider& other) {
    // A handle is captured because the collider may be gone by the time a delayed call is made.
    BeginInvokation([this, other = Handle<Collider>(&other)] { OnEvent.Invoke(other); });
}

}  // namespace Vrumble
