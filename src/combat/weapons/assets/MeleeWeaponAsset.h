/*
 * Ties melee tuning to the common weapon asset; unlike a gun it has no ammunition to check, so it
 * inherits `FindFault` unchanged.
 */
#pragma once

#include <memory>
#include <string>

#include "combat/weapons/WeaponData.h"
#include "combat/weapons/assets/WeaponAsset.h"
#include "engine/scene/Handle.h"

namespace Vrumble::WeaponSystem {

class IAttackProvider;
class IWeapon;
class MeleeWeaponControllerCreator;
struct MountingPoint;

class MeleeWeaponAsset final : public WeaponAsset {
    DECLARE_TYPE(MeleeWeaponAsset)
public:
    // Callers that hold a `MeleeWeaponAsset` get the melee tuning without a cast.
    const MeleeWeaponData& Data() const override { return data; }
    std::string GetData() const override;
    void UpdateData(const std::string& dataKey) override;

    using WeaponAsset::CreateController;
    // The using declaration above keeps the overload with just a point visible, which this
    // override would otherwise hide.
    IWeapon& CreateController(const MountingPoint& point, std::shared_ptr<IAttackProvider> provider) override;

private:
    MeleeWeaponData data;
    Handle<MeleeWeaponControllerCreator> meleeWeaponCreator;  ///< the plain one when none is set
};

}  // namespace Vrumble::WeaponSystem
