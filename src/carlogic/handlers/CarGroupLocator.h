#pragma once

#include <memory>
#include <vector>

#include "combat/weapons/targets/GroupLocator.h"
#include "combat/weapons/targets/TargetSeekerCreator.h"
#include "vehicles/registry/CarGroup.h"

namespace Vrumble {
class VehicleController;
}

namespace Vrumble::WeaponSystem {

class GunController;
class TargetSeeker;

/// Finds the cars that handlers have charge of.
class CarGroupLocator final : public GroupLocator {
public:
    using GroupLocator::GroupLocator;

private:
    std::vector<VehicleController*> CarsOf(CarGroup group) const override;
};

/// Its seekers hunt the handlers' cars of some groups.
class CarGroupSeekerCreator final : public TargetSeekerCreator {
    DECLARE_TYPE(CarGroupSeekerCreator)
public:
    std::shared_ptr<TargetSeeker> Create(const GunController&) const override;

private:
    std::vector<CarGroup> carGroups{CarGroup::Cop};
};

}  // namespace Vrumble::WeaponSystem
