/*
 * Collects the cars of the chosen groups that are within range. CarsOf, which the derived class
 * supplies, turns each group into its cars.
 */
#include "combat/weapons/targets/GroupLocator.h"

#include <algorithm>

#include "engine/physics/Body.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble::WeaponSystem {

// Drops repeated groups and keeps the order: Cop, Player, Cop becomes Cop, Player.
GroupLocator::GroupLocator(const std::vector<CarGroup>& carGroups) {
    for (const CarGroup group : carGroups)
        if (std::ranges::find(groups, group) == groups.end()) groups.push_back(group);
}

std::vector<PhysicalDamageable> GroupLocator::GetTargetCandidates(Vector3 position, float range) const {
    std::vector<PhysicalDamageable> candidates;
    for (const CarGroup group : groups) {
        for (VehicleController* car : CarsOf(group)) {
            const PhysicalDamageable candidate{car, car->GetBody()};
            // The body is tested first because Position needs it. A range of 10 is compared as
            // 100, and a car listed in two groups is added once.
            if (candidate && SquaredDistance(candidate.Position(), position) <= range * range &&
                std::ranges::find(candidates, candidate) == candidates.end())
                candidates.push_back(candidate);
        }
    }
    return candidates;
}

std::vector<VehicleController*> RegisterLocator::CarsOf(CarGroup group) const {
    return VehicleRegistry::GetGroup(group);
}

}  // namespace Vrumble::WeaponSystem
