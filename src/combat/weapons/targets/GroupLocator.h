#pragma once

#include <vector>

#include "combat/weapons/targets/ITargetLocator.h"
#include "combat/weapons/targets/PhysicalDamageable.h"
#include "engine/math/Vector3.h"
#include "vehicles/registry/CarGroup.h"

namespace Vrumble {
class VehicleController;
}

namespace Vrumble::WeaponSystem {

/// Finds the cars of some groups that are in range. Derived classes know where a group's cars are listed.
class GroupLocator : public ITargetLocator {
public:
    explicit GroupLocator(const std::vector<CarGroup>& carGroups);

    std::vector<PhysicalDamageable> GetTargetCandidates(Vector3 position, float range) const final;

private:
    virtual std::vector<VehicleController*> CarsOf(CarGroup group) const = 0;

    std::vector<CarGroup> groups;
};

/// Finds cars in the vehicle registry.
class RegisterLocator final : public GroupLocator {
public:
    using GroupLocator::GroupLocator;

private:
    std::vector<VehicleController*> CarsOf(CarGroup group) const override;
};

}  // namespace Vrumble::WeaponSystem
