/*
 * Turns the first contact of a collision into a hit while the component is working.
 */
#include "combat/weapons/projectiles/CollisionHitComponent.h"

#include "combat/weapons/projectiles/AreaTargetsDetector.h"
#include "engine/physics/Collision.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(CollisionHitComponent, BASES(ProjectileHitComponent))

void CollisionHitComponent::OnCollisionEnter(const Collision& collision) {
    if (!IsWorking()) return;
    hitResult.normal = collision.contacts.front().normal;
    BlowUpNow(collision.contacts.front().point);
}

void CollisionHitComponent::BlowUpNow(Vector3 position) {
    // Gathered here, so a blow-up by timer finds its targets as one by impact does. Without a
    // detector `rawData` stays as it was.
    if (const auto* detector = Get<ITargetsDetector>()) hitResult.rawData = detector->GetTargets();
    ProjectileHitComponent::BlowUpNow(position);
}

}  // namespace Vrumble::WeaponSystem
