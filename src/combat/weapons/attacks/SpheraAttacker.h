#pragma once

#include <memory>
#include <vector>

#include "combat/weapons/ShotLayers.h"
#include "combat/weapons/attacks/AttackProviderCreator.h"
#include "combat/weapons/attacks/InstantAttackProvider.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/Handle.h"
#include "vehicles/damage/Damage.h"

namespace Engine {
class SceneObject;
class Transform;
}  // namespace Engine

namespace Vrumble::WeaponSystem {

class IAttackProvider;
class IWeapon;

/// Hits everything in a ball in front of the muzzle that is as wide as the weapon's range.
class SpheraAttacker final : public InstantAttackProvider {
public:
    /// Radii from the muzzle to the middle of the ball.
    static constexpr float ATTACK_ORIGIN_OFFSET = 1.3f;

    SpheraAttacker(LayerMask layerMask, Handle<SceneObject> hitEffect)
        : InstantAttackProvider(hitEffect), layerMask(layerMask) {}

private:
    void OnInit(const IWeapon& weapon) override;
    std::vector<DamageResult> GetDamageResults(const Transform& attackOrigin) override;

    LayerMask layerMask;
    float radius = 0;  ///< m
};

class SpheraAttackerCreator final : public AttackProviderCreator {
    DECLARE_TYPE(SpheraAttackerCreator)
public:
    std::shared_ptr<IAttackProvider> Create() const override;

private:
    LayerMask layerMask = ShotLayers::Cars;
    Handle<SceneObject> hitEffect;
};

}  // namespace Vrumble::WeaponSystem
