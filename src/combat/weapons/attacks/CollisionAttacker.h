#pragma once

#include <memory>
#include <vector>

#include "combat/weapons/attacks/AttackProviderCreator.h"
#include "combat/weapons/attacks/InstantAttackProvider.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "vehicles/damage/Damage.h"

namespace Engine {
struct Collision;
class SceneObject;
class Transform;
}  // namespace Engine

namespace Vrumble {
class IDamageable;
}

namespace Vrumble::WeaponSystem {

class CollidableWeaponView;
class IAttackProvider;
class IWeapon;

/// Hurts what the car runs into with the weapon's own colliders. The car takes no damage through those.
class CollisionAttacker final : public InstantAttackProvider {
public:
    explicit CollisionAttacker(Handle<SceneObject> hitEffect) : InstantAttackProvider(hitEffect) {}

    void Dispose() override { collisionSubscription.Clear(); }

private:
    void OnInit(const IWeapon& weapon) override;
    void OnVrumble(const Collision& collision);
    std::vector<DamageResult> GetDamageResults(const Transform& attackOrigin) override;

    Handle<CollidableWeaponView> view;
    Handle<IDamageable> tempDamagable;  ///< the victim of the strike under way
    DisposableSet collisionSubscription;
};

class CollisionAttackerCreator final : public AttackProviderCreator {
    DECLARE_TYPE(CollisionAttackerCreator)
public:
    std::shared_ptr<IAttackProvider> Create() const override;

private:
    Handle<SceneObject> hitEffect;
};

}  // namespace Vrumble::WeaponSystem
