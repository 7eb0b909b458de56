/*
 * Finds hits by casting a line over the way flown since the last look, so a thin obstacle between
 * two steps isn't skipped. `StartWork` sets the first starting point and each look moves it on.
 */
#include "combat/weapons/projectiles/LinecastHitComponent.h"

#include <utility>
#include <vector>

#include "combat/weapons/projectiles/AreaTargetsDetector.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(LinecastHitComponent, BASES(ProjectileHitComponent) FIELDS(layerMask))

void LinecastHitComponent::StartWork() {
    ProjectileHitComponent::StartWork();
    lastPosition = GetTransform().Position();
    // Streams tick after the components' own steps, in which the projectile moves.
    Own(Streams::EveryPhysicsStep().Subscribe([this](Unit) { LookBack(); }));
}

void LinecastHitComponent::LookBack() {
    const Vector3 position = GetTransform().Position();
    // An object that hasn't moved has no line to cast.
    if (!IsWorking() || position == lastPosition) return;
    // The old end becomes the new start, which leaves no gap between casts.
    const auto found = Physics::CastLine(std::exchange(lastPosition, position), position, layerMask, Triggers::Ignored);
    if (!found) return;

    const auto* detector = Get<ITargetsDetector>();
    hitResult.normal = found->normal;
    // A detector's finds replace the struck collider, which then counts only if it is among them.
    hitResult.rawData = detector ? detector->GetTargets() : std::vector{found->collider};
    BlowUpNow(found->point);
}

}  // namespace Vrumble::WeaponSystem
