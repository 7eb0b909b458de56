/*
 * Applies a force to the bodies in a sphere in each physics step. The step finds colliders,
 * PhysicsEffects filters out missing and immune bodies, and Affect does the pushing.
 */
#include "combat/explosions/Attractor.h"

#include "combat/explosions/PhysicsEffects.h"
#include "core/names/NameAnnotation.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(Attractor, BASES(RigidbodyAffector) FIELDS(forceType, maxForce, radius, mask, throwedPlayer)
                           NAMED_FIELD(tags, TagPopup()) CALLS(ResetThrowValue))

void Attractor::OnPhysicsStep() {
    for (const Collider* collider : Physics::OverlapSphere(GetTransform().Position(), radius, mask, Triggers::Ignored))
        PhysicsEffects::TryAffect(collider->GetBody(), [this](Body& body) { Affect(body); });
}

void Attractor::Affect(Body& body) {
    // Normalizing drops the distance, so a body at the rim is pushed as hard as one near the
    // middle. The vector points to the attractor, hence the minus for Push.
    const Vector3 here = (GetTransform().Position() - body.GetTransform().Position()).Normalized();
    body.AddForce(here * (forceType == ForceType::Pull ? maxForce : -maxForce));
}

}  // namespace Vrumble
