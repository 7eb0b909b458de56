/*
 * Declares the ray attack and its creator, which passes on the layers and the hit effect picked in
 * the asset. The range comes later, from the weapon, by way of Init.
 */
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

/// Hits the first solid thing straight ahead of the muzzle.
class RaycastAttacker final : public InstantAttackProvider {
public:
    RaycastAttacker(LayerMask layerMask, Handle<SceneObject> hitEffect)
        : InstantAttackProvider(hitEffect), layerMask(layerMask) {}

private:
    void OnInit(const IWeapon& weapon) override;
    // Called from Attack in the base, which raises the list as the result.
    std::vector<DamageResult> GetDamageResults(const Transform& attackOrigin) override;

    LayerMask layerMask;
    // Stays 0 until OnInit reads the weapon's data.
    float range = 0;  ///< m
};

class RaycastAttackerCreator final : public AttackProviderCreator {
    DECLARE_TYPE(RaycastAttackerCreator)
public:
    std::shared_ptr<IAttackProvider> Create() const override;

private:
    // Holds unless the asset sets other layers; each attacker gets its own copy.
    LayerMask layerMask = ShotLayers::Solids;
    Handle<SceneObject> hitEffect;
};

}  // namespace Vrumble::WeaponSystem
