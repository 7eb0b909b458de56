/*
 * Turns a vehicle's collisions into damage and its crash into the end of the wreck. A hit passes
 * the body's own factor, then the damage profile, then the extra checks for the player's car, and
 * what is left reaches `TakeDamage`. A crash goes on to the registry, which picks the handler.
 */
#include "vehicles/registry/CollisionDamage.h"

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageProfile.h"
#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/damage/IDamageAffector.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(CollisionDamage, BASES(Component))

void CollisionDamage::OnCreate() {
    vehicle = Get<VehicleController>();
    // Kept as an id, so that `OnDestroy` can drop the body's rules without going through the
    // vehicle.
    body = vehicle->GetBody()->Id();
    Own(vehicle->Crashed().Subscribe(
        [this](const DamageSource& source) { VehicleRegistry::OnCrash(*vehicle, source); }));
}

void CollisionDamage::OnDestroy() {
    VehicleRegistry::Forget(body);
}

void CollisionDamage::OnCollisionEnter(const Collision& collision) {
    if (!vehicle || !vehicle->GetBody() || vehicle->IsDestroyed()) return;
    const DamageProfile& profile = DamageProfile::Current();
    const float factor = VehicleRegistry::GetDamageFactor(*vehicle->GetBody(), collision);
    Damage damage;
    // `damage` is used only after `TryProvideVrumble` has returned true.
    if (factor <= 0 || !profile.TryProvideVrumble(collision, damage, factor)) return;
    if (vehicle == VehicleRegistry::CurrentPlayer()) {
        if (!profile.CanDamagePlayer(collision)) return;
        const IDamageAffector* affector = nullptr;
        if (DamageableRegistry::UsesDamageOverrides(collision, affector)) affector->Affect(damage);
    }
    vehicle->TakeDamage(damage);
}

}  // namespace Vrumble
