/*
 * Finds what can be hurt behind a physics body, tells where to aim at it, and turns a collision
 * into damage. The two position methods work from the body, and IsDestroyed from the damageable.
 */
#include "combat/weapons/targets/PhysicalDamageable.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/damage/IDamageable.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble::WeaponSystem {

PhysicalDamageable PhysicalDamageable::Of(Body* body) {
    IDamageable* damageable = DamageableRegistry::Find(body);
    if (!damageable) return {};
    return {damageable, body};
}

// A missing damageable counts as destroyed, and so does a target made from a body alone.
bool PhysicalDamageable::IsDestroyed() const {
    return !damageable || damageable->IsDestroyed();
}

Vector3 PhysicalDamageable::Position() const {
    return body->GetTransform().Position();
}

Vector3 PhysicalDamageable::AimPoint() const {
    const auto* model = body->Get<VehiclePhysicalModel>();
    // A model without colliders, or whose first one is gone, is aimed at like any other body.
    if (!model || model->Colliders().empty() || !model->Colliders().front()) return Position();
    return model->Colliders().front()->GetBounds().center;
}

// Writes the damage only when it returns true. Coefficients of 0.5 and 3 scale it by 1.5.
bool PhysicalDamageable::TryProvideVrumble(const Collision& collision, Damage& damage, float addCoefficient) {
    const float coefficient = collision.object ? CarExtensions::GetDamageTLCoefficient(collision) : 0;
    if (coefficient <= 0) return false;
    damage = DamageSource::FromCollision(collision).Damage(collision.impulse.Length());
    damage.ApplyCoefficient(coefficient * addCoefficient);
    return true;
}

}  // namespace Vrumble::WeaponSystem
