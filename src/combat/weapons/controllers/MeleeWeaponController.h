#pragma once

#include <memory>

#include "combat/weapons/WeaponData.h"
#include "combat/weapons/controllers/WeaponController.h"

namespace Vrumble::WeaponSystem {

struct AttackResult;
class IAttackProvider;
struct MountingPoint;

/// A weapon that hurts what the car drives it into, and wears out by that.
class MeleeWeaponController : public WeaponController {
    DECLARE_TYPE(MeleeWeaponController)
public:
    void Init(const MeleeWeaponData& meleeData, std::shared_ptr<IAttackProvider> provider, const MountingPoint& point);

    const MeleeWeaponData& Data() const final { return data; }
    /// Strikes that are left.
    int CurrentDurability() const { return currentDurability; }
    bool CanAttack() const { return currentDurability > 0; }
    /// Whether a strike that hurts nobody wears it, too.
    virtual bool IsWasteable() const { return true; }

    void Attack() override;

protected:
    MeleeWeaponController() = default;

    void OnAttackProvided(const AttackResult& result) override;

private:
    MeleeWeaponData data;
    int currentDurability = 0;
};

class SimpleMeleeWeaponController final : public MeleeWeaponController {
    DECLARE_TYPE(SimpleMeleeWeaponController)
};

}  // namespace Vrumble::WeaponSystem
