#pragma once

#include <vector>

#include "combat/weapons/targets/PhysicalDamageable.h"
#include "engine/math/Vector3.h"

namespace Vrumble::WeaponSystem {

/// Lists what a weapon could shoot at.
class ITargetLocator {
public:
    virtual ~ITargetLocator() = default;

    /// Each candidate comes once.
    virtual std::vector<PhysicalDamageable> GetTargetCandidates(Vector3 position, float range) const = 0;
};

}  // namespace Vrumble::WeaponSystem
