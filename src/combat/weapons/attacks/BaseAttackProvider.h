#pragma once

#include <memory>
#include <unordered_set>
#include <vector>

#include "combat/explosions/SparedBodies.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Object.h"
#include "vehicles/damage/Damage.h"

namespace Engine {
class Body;
class Collider;
}  // namespace Engine

namespace Vrumble {
class IDamageable;
}

namespace Vrumble::WeaponSystem {

struct AttackResult;
class IWeapon;

/// Deals the weapon's damage: once to each body of an attack, however many of its colliders are touched.
class BaseAttackProvider : public IAttackProvider, public std::enable_shared_from_this<BaseAttackProvider> {
public:
    Event<const AttackResult&>& AttackProvided() final { return attackProvided; }
    void Init(const IWeapon& weapon) final;
    void DontAttack(const Body& body) override;

protected:
    virtual void OnInit(const IWeapon&) {}
    /// The weapon on its carrier's body.
    virtual DamageSource GetDamageSource(const IWeapon& weapon) const;

    /// What a hit on the collider would hurt; null when it is nothing, excluded, or hurt by this attack already.
    IDamageable* CanDamage(const Collider& collider) const;
    bool TryAttack(const Collider& collider, std::vector<DamageResult>& results);
    std::vector<DamageResult> GetDamageResults(const std::vector<Handle<Collider>>& colliders);
    /// Reports the attack and ends it: the next one may hurt the same bodies.
    void OnAttackProvided(const AttackResult& result);

    Damage damage;

private:
    Event<const AttackResult&> attackProvided;
    SparedBodies spared;
    std::unordered_set<ObjectId> attacked;  ///< bodies
};

}  // namespace Vrumble::WeaponSystem
