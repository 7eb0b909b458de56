/*
 * Sends each contact through one filter, which lets only the chosen kinds reach the subclass.
 */
#include "combat/triggers/TriggerAffector.h"

#include "engine/physics/Collider.h"

namespace Vrumble {

DEFINE_TYPE(TriggerAffector<>, BASES(Component) FIELDS(triggerEventType))

void TriggerAffector<>::OnTriggerExit(Handle<Collider> other) {
    OnContact(other, TriggerEventType::Exit);
}

void TriggerAffector<>::OnContact(Collider* other, TriggerEventType kind) {
    // Enter and Exit add up to 3, and 3 & 4 is 0, so Stay is dropped. On exit the collider may be
    // null.
    if (other && (int(triggerEventType) & int(kind))) Affect(*other, kind);
}

}  // namespace Vrumble
