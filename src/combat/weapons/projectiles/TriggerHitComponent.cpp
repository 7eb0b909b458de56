#include "combat/weapons/projectiles/TriggerHitComponent.h"

#include <utility>

#include "combat/weapons/ShotLayers.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(TriggerHitComponent, BASES(ProjectileHitComponent) FIELDS(stopsAtObstacles))

void TriggerHitComponent::StartWork() {
    ProjectileHitComponent::StartWork();
    lastPosition = GetTransform().Position();
    // Streams tick after the components' own steps, in which the projectile moves.
    if (stopsAtObstacles) Own(Streams::EveryPhysicsStep().Subscribe([this](Unit) { LookBack(); }));
}

void TriggerHitComponent::OnTriggerEnter(Collider& other) {
    if (!IsWorking() || other.IsTrigger()) return;
    hitResult.point = obstacle ? obstacle->point : GetTransform().Position();
    hitResult.rawData = {&other};
    Hit().Raise(hitResult);
}

void TriggerHitComponent::LookBack() {
    if (!IsWorking()) return;
    if (obstacle) {
        hitResult.normal = obstacle->normal;
        hitResult.rawData.clear();
        return ProjectileHitComponent::BlowUpNow(obstacle->point);
    }
    const Vector3 position = GetTransform().Position();
    if (position == lastPosition) return;
    obstacle =
        Physics::CastLine(std::exchange(lastPosition, position), position, ShotLayers::Obstacles, Triggers::Ignored);
    // The projectile ends a step later, so that the trigger still meets the cars in front of the obstacle.
    if (obstacle) GetTransform().SetPosition(obstacle->point);
}

}  // namespace Vrumble::WeaponSystem
