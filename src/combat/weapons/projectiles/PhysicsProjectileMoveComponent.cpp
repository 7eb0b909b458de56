/*
 * Launches by a single impulse along the object's forward direction. It clears the velocity first,
 * so a former flight adds nothing to the new one; without a body it does nothing.
 */
#include "combat/weapons/projectiles/PhysicsProjectileMoveComponent.h"

#include "engine/physics/Body.h"
#include "engine/physics/ForceMode.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(PhysicsProjectileMoveComponent, BASES(Component) FIELDS(force))

void PhysicsProjectileMoveComponent::StartMove(Vector3) {
    Stop();
    if (Body* body = Get<Body>()) body->AddForce(GetTransform().Forward() * force, ForceMode::Impulse);
}

void PhysicsProjectileMoveComponent::Stop() {
    if (Body* body = Get<Body>()) body->SetVelocity({});
}

}  // namespace Vrumble::WeaponSystem
