#pragma once

#include <vector>

#include "combat/weapons/targets/PhysicalDamageable.h"

namespace Engine {
class Transform;
}

namespace Vrumble::WeaponSystem {

/// Picks the one candidate to shoot at.
class ITargetSelector {
public:
    virtual ~ITargetSelector() = default;

    /// Empty when none will do.
    virtual PhysicalDamageable SelectActualTarget(const std::vector<PhysicalDamageable>& candidates,
                                                  const Transform& origin) const = 0;
};

/// Picks a zombie boss, else the nearest. What is shrunk, switched off or out of the picture is never picked.
class RangeSelector final : public ITargetSelector {
public:
    PhysicalDamageable SelectActualTarget(const std::vector<PhysicalDamageable>& candidates,
                                          const Transform& origin) const override;

private:
    static bool IsIgnore(const PhysicalDamageable& target);
    static bool IsPriorityTarget(const PhysicalDamageable& target);
};

}  // namespace Vrumble::WeaponSystem
