#pragma once

#include <memory>
#include <string>

#include "core/Vrumble.h"
#include "engine/assets/Asset.h"
#include "engine/scene/Handle.h"

namespace Vrumble::WeaponSystem {

class AttackProviderCreator;
class IAttackProvider;
class IWeapon;
struct MountingPoint;
struct WeaponData;
class WeaponView;

/// A weapon as a designer has made it. All cars that carry it share the asset.
class WeaponAsset : public Asset {
    DECLARE_TYPE(WeaponAsset)
public:
    virtual const WeaponData& Data() const = 0;
    /// The tuning as plain JSON.
    virtual std::string GetData() const = 0;
    /// Replaces the tuning whole by that entry of the remote configuration, if there is one.
    virtual void UpdateData(const std::string& dataKey) = 0;

    /// What keeps it from working; "" when nothing does. Only a weapon without a fault can be mounted.
    virtual std::string FindFault() const;

    const WeaponView* View() const { return view; }

    IWeapon& CreateController(const MountingPoint& point);
    virtual IWeapon& CreateController(const MountingPoint& point, std::shared_ptr<IAttackProvider> provider) = 0;

protected:
    WeaponAsset() = default;

    Handle<WeaponView> view;  ///< a template

private:
    Handle<AttackProviderCreator> attackProviderCreator;
};

}  // namespace Vrumble::WeaponSystem
