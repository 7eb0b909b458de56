#pragma once

#include <memory>

#include "combat/weapons/WeaponData.h"
#include "engine/assets/Asset.h"

namespace Vrumble::WeaponSystem {

class IAttackProvider;
struct MountingPoint;
class WeaponController;
class WeaponView;

/// Builds a mounted weapon. A weapon asset names one of these when it wants another controller than the plain one.
template <class TData>
class WeaponControllerCreator : public Asset {
public:
    /// Puts a copy of the view on the mounting point, and a controller on that copy.
    virtual WeaponController& CreateController(const TData& data, const WeaponView& view,
                                               std::shared_ptr<IAttackProvider> provider,
                                               const MountingPoint& point) const = 0;
};

class GunControllerCreator : public WeaponControllerCreator<GunData> {
    DECLARE_TYPE(GunControllerCreator)
};

class MeleeWeaponControllerCreator : public WeaponControllerCreator<MeleeWeaponData> {
    DECLARE_TYPE(MeleeWeaponControllerCreator)
};

/// A new creator of plain guns.
GunControllerCreator* GetDefaultGunCreator();
/// A new creator of plain melee weapons.
MeleeWeaponControllerCreator* GetDefaultMeleeCreator();

class SimpleGunControllerCreator final : public GunControllerCreator {
    DECLARE_TYPE(SimpleGunControllerCreator)
public:
    WeaponController& CreateController(const GunData& data, const WeaponView& view,
                                       std::shared_ptr<IAttackProvider> provider,
                                       const MountingPoint& point) const override;
};

class SimpleMeleeWeaponCreator final : public MeleeWeaponControllerCreator {
    DECLARE_TYPE(SimpleMeleeWeaponCreator)
public:
    WeaponController& CreateController(const MeleeWeaponData& data, const WeaponView& view,
                                       std::shared_ptr<IAttackProvider> provider,
                                       const MountingPoint& point) const override;
};

}  // namespace Vrumble::WeaponSystem
