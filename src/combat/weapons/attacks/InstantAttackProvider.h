#pragma once

#include <vector>

#include "combat/weapons/attacks/BaseAttackProvider.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "vehicles/damage/Damage.h"

namespace Engine {
class SceneObject;
class Transform;
}  // namespace Engine

namespace Vrumble::WeaponSystem {

/// An attack that has its result at once.
class InstantAttackProvider : public BaseAttackProvider {
public:
    void Attack(const Transform& attackOrigin) final;

protected:
    explicit InstantAttackProvider(Handle<SceneObject> hitEffect) : hitEffect(hitEffect) {}

    using BaseAttackProvider::GetDamageResults;
    virtual std::vector<DamageResult> GetDamageResults(const Transform& attackOrigin) = 0;
    void ShowHit(Vector3 point, Vector3 normal) const;

private:
    Handle<SceneObject> hitEffect;  ///< a template whose copies end by themselves; may be missing
};

}  // namespace Vrumble::WeaponSystem
