/*
 * Ties gun tuning to the common weapon asset, so that installers can check and mount a gun without
 * knowing its kind.
 */
#pragma once

#include <memory>
#include <string>

#include "combat/weapons/WeaponData.h"
#include "combat/weapons/assets/WeaponAsset.h"
#include "engine/scene/Handle.h"

namespace Vrumble::WeaponSystem {

class GunControllerCreator;
class IAttackProvider;
class IWeapon;
struct MountingPoint;

class GunAsset final : public WeaponAsset {
    DECLARE_TYPE(GunAsset)
public:
    // The narrower return type spares callers that hold a `GunAsset` a cast.
    const GunData& Data() const override { return data; }
    std::string GetData() const override;
    void UpdateData(const std::string& dataKey) override;
    std::string FindFault() const override;

    using WeaponAsset::CreateController;
    // This override alone would hide the overload that takes just a point; the using declaration
    // keeps it callable.
    IWeapon& CreateController(const MountingPoint& point, std::shared_ptr<IAttackProvider> provider) override;

private:
    GunData data;
    Handle<GunControllerCreator> gunCreator;  ///< the plain one when none is set
};

}  // namespace Vrumble::WeaponSystem
