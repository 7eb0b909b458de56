/*
 * Places its object anew each physics step, from the share of the flight time that has passed: a
 * point on the straight line plus a height that rises and falls evenly. It keeps doing so until
 * `Stop`.
 */
#include "combat/weapons/projectiles/ArcMoveCoponent.h"

#include <cmath>

#include "engine/scene/StepMotion.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(ArcMoveCoponent, BASES(Component) FIELDS(maxHeight, speed))

void ArcMoveCoponent::StartMove(Vector3 target) {
    startPosition = GetTransform().Position();
    targetPosition = target;
    timeToMove = Distance(startPosition, target) / speed;
    tempTime = 0;
    isMoving = true;
}

void ArcMoveCoponent::OnPhysicsStep() {
    if (!isMoving) return;
    // A target at the start gives no flight time; counting that as arrived avoids dividing 0 by 0.
    const float progress = timeToMove > 0 ? tempTime / timeToMove : 1;
    // With `maxHeight` 10, progress 0.25 gives 2.5 m, 0.5 gives 5 m and 1 gives 0.
    const float height = maxHeight * (0.5f - std::abs(progress - std::floor(progress) - 0.5f));
    const StepMotion::Place before = StepMotion::PlaceOf(GetTransform());
    GetTransform().SetForward(progress < 0.5f ? Vector3::Up() : -Vector3::Up());
    GetTransform().SetPosition(Lerp(startPosition, targetPosition, progress) + Vector3::Up() * height);
    StepMotion::Note(GetTransform(), before);
    tempTime += Time::PhysicsStep();
}

}  // namespace Vrumble::WeaponSystem
