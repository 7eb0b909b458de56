#pragma once

#include "engine/physics/ICollisionReceiver.h"
#include "engine/scene/Component.h"
#include "vehicles/VehicleRepresentation.h"
#include "vehicles/damage/IDamageable.h"

namespace Vrumble {

/// Makes a car without a driver out of a physical model on its object and a view below it. It stands on its wheels,
/// is a wreck as soon as anything touches it, and disappears after a while.
class DamageableVehicleRepresentation final : public Component, public IDamageable, public ICollisionReceiver {
    DECLARE_TYPE(DamageableVehicleRepresentation)
public:
    /// Shows a car whose model name isn't that of its object.
    void Init(VehicleRepresentation value) { representation = std::move(value); }
    const VehicleRepresentation& Representation() const { return representation; }
    void EnablePhysics() const { representation.EnablePhysics(); }
    void DisablePhysics() const { representation.DisablePhysics(); }

    bool IsDestroyed() const override { return durability <= 0; }
    Event<const DamageSource&>& Crashed() override { return crashed; }
    Event<const Damage&>& DamageTaked() override { return damageTaked; }
    /// Armour doesn't count.
    DamageResult TakeDamage(const Damage& damage) override;
    void Crash(const DamageSource& source) override;

protected:
    void OnStart() override;

private:
    void OnCollisionEnter(const Collision& collision) override;
    void BecomeWreck(const DamageSource& source);

    float durability = 1;

    VehicleRepresentation representation;
    Event<const DamageSource&> crashed;
    Event<const Damage&> damageTaked;
};

}  // namespace Vrumble
