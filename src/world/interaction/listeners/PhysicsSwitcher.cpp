/*
 * Switches the bodies and their solid colliders together, and remembers the state for the toggle.
 */
#include "world/interaction/listeners/PhysicsSwitcher.h"

namespace Vrumble {

DEFINE_TYPE(PhysicsSwitcher, BASES(Component) FIELDS(defaultKinematicState, rigidbodies, colliders))

void PhysicsSwitcher::SwitchState(bool isKinematic) {
    for (const auto& body : rigidbodies)
        if (body) body->SetKinematic(isKinematic);
    if (!rigidbodies.empty()) {
        // Trigger colliders are left alone, so they can still notice touches while the bodies are
        // held.
        for (const auto& collider : colliders)
            if (collider && !collider->IsTrigger()) collider->SetEnabled(!isKinematic);
    }
    // Stored even without bodies, so the toggle keeps alternating.
    _isKinematic = isKinematic;
}

}  // namespace Vrumble
