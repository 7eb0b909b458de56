/*
 * Clears vertical speed and spin before the upward force, so that a fall doesn't eat up the jump.
 * Horizontal speed is kept.
 */
#include "carlogic/abilities/Jump.h"

#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Body.h"

namespace Vrumble {

DEFINE_TYPE(Jump, BASES(ReloadableAbility) FIELDS(force))

void Jump::ApplyEffect() {
    Body& body = CarBody();
    body.SetVelocity(PhysicsExtensions::SetY(body.Velocity(), 0));
    body.SetAngularVelocity({});
    force.ImpactToDirection(body, Vector3::Up());
}

}  // namespace Vrumble
