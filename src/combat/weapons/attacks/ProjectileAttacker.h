#pragma once

#include <memory>
#include <string>

#include "combat/weapons/attacks/AttackProviderCreator.h"
#include "combat/weapons/attacks/AttackResult.h"
#include "combat/weapons/attacks/BaseAttackProvider.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
}

namespace Vrumble::WeaponSystem {

struct HitResult;
class IAttackProvider;
class Projectile;

/// Launches a projectile and hurts what that hits. Each projectile keeps the attacker alive, so it does its damage
/// also when the weapon or its car is gone.
class ProjectileAttacker : public BaseAttackProvider {
public:
    explicit ProjectileAttacker(Handle<Projectile> projectileTemplate) : projectileTemplate(projectileTemplate) {}

    void Attack(const Transform& attackOrigin) final;

protected:
    virtual void OnProjectileHit(const HitResult& hit);
    virtual AttackResult GetAttackResult(const HitResult& hit);

private:
    Handle<Projectile> projectileTemplate;
};

class PojectileAttakerCreator : public AttackProviderCreator {
    DECLARE_TYPE(PojectileAttakerCreator)
public:
    std::shared_ptr<IAttackProvider> Create() const override;
    std::string FindFault() const override;

protected:
    Handle<Projectile> projectile;  ///< a template
};

}  // namespace Vrumble::WeaponSystem
