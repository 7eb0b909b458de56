#pragma once

#include <memory>
#include <unordered_set>
#include <utility>
#include <vector>

#include "combat/weapons/targets/PhysicalDamageable.h"
#include "engine/scene/Object.h"
#include "vehicles/registry/CarGroup.h"

namespace Engine {
class Body;
class Transform;
}  // namespace Engine

namespace Vrumble::WeaponSystem {

class ITargetLocator;
class ITargetSelector;

/// Finds whom a car's weapons shoot at. All shooters of the car share one.
class TargetSeeker {
public:
    TargetSeeker(std::shared_ptr<const ITargetLocator> locator, std::shared_ptr<const ITargetSelector> selector)
        : locator(std::move(locator)), selector(std::move(selector)) {}

    /// Hunts police, opponents and other computer drivers.
    static std::shared_ptr<TargetSeeker> AITargetSeeker();
    /// Hunts the player and every computer driver.
    static std::shared_ptr<TargetSeeker> AllPlayingTargetSeeker();
    static std::shared_ptr<TargetSeeker> PlayerTargetSeeker();

    /// Keeps the seeker from ever choosing that body.
    void Exclude(const Body& body);
    /// Empty when there is nobody.
    PhysicalDamageable GetActualTarget(const Transform& origin, float range) const;

private:
    static std::shared_ptr<TargetSeeker> Hunting(const std::vector<CarGroup>& groups);

    std::shared_ptr<const ITargetLocator> locator;
    std::shared_ptr<const ITargetSelector> selector;
    std::unordered_set<ObjectId> excluded;  ///< bodies
};

}  // namespace Vrumble::WeaponSystem
