/*
 * Sets its body moving forward once at creation, and removes its object at the first collision or
 * when its lifetime runs out.
 */
#include "legacy/cars/Shot.h"

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(Shot, BASES(Component) FIELDS(speed, lifetime, hitEffect))

void Shot::OnCreate() {
    Get<Body>()->SetVelocity(GetTransform().Forward() * speed);
    DestroyAfter(&Owner(), lifetime);
}

void Shot::OnCollisionEnter(const Collision&) {
    if (hitEffect) Instantiate(*hitEffect, Placement(GetTransform().Position()));
    Destroy(&Owner());
}

}  // namespace Vrumble::Legacy
