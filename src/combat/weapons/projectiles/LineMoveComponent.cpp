/*
 * Moves its object along its own forward direction by a step that grows with the time of flight,
 * with an optional drop. A hit ends the flight unless `useRange` is set.
 */
#include "combat/weapons/projectiles/LineMoveComponent.h"

#include "engine/scene/StepMotion.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(LineMoveComponent, BASES(Component) FIELDS(speed, useRange, range, useBallistics, gravityCoeff))

void LineMoveComponent::StartMove(Vector3) {
    time = 0;
    isMoving = true;
}

void LineMoveComponent::OnHit() {
    if (!useRange) Stop();
}

void LineMoveComponent::OnPhysicsStep() {
    if (!isMoving) return;
    time += Time::PhysicsStep();
    Vector3 way = GetTransform().Forward() * time * speed;
    if (useBallistics) way.y -= time * gravityCoeff;
    const StepMotion::Place before = StepMotion::PlaceOf(GetTransform());
    GetTransform().Move(way, Transform::Axes::World);
    StepMotion::Note(GetTransform(), before);
    // Compares the length of this step, not the way flown: speed 10 and range 50 stop it after 5
    // s.
    if (useRange && range <= time * speed) Stop();
}

}  // namespace Vrumble::WeaponSystem
