/*
 * Picks a target in three steps: the locator lists candidates in range, excluded bodies are taken
 * out, and the selector chooses among the rest. The factory methods differ only in the car groups
 * that they search.
 */
#include "combat/weapons/targets/TargetSeeker.h"

#include <array>

#include "combat/weapons/targets/GroupLocator.h"
#include "combat/weapons/targets/RangeSelector.h"
#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

namespace {

constexpr std::array AIGroups{CarGroup::Cop, CarGroup::Faker, CarGroup::OtherAI};
constexpr std::array AllPlayingGroups{CarGroup::Cop, CarGroup::Faker, CarGroup::OtherAI, CarGroup::Player};

}  // namespace

std::shared_ptr<TargetSeeker> TargetSeeker::Hunting(const std::vector<CarGroup>& groups) {
    return std::make_shared<TargetSeeker>(std::make_shared<RegisterLocator>(groups), std::make_shared<RangeSelector>());
}

std::shared_ptr<TargetSeeker> TargetSeeker::AITargetSeeker() {
    return Hunting({AIGroups.begin(), AIGroups.end()});
}

std::shared_ptr<TargetSeeker> TargetSeeker::AllPlayingTargetSeeker() {
    return Hunting({AllPlayingGroups.begin(), AllPlayingGroups.end()});
}

std::shared_ptr<TargetSeeker> TargetSeeker::PlayerTargetSeeker() {
    return Hunting({CarGroup::Player});
}

void TargetSeeker::Exclude(const Body& body) {
    // Stores the id, by which targets are compared too, so the set keeps no hold on the body.
    excluded.insert(body.Id());
}

PhysicalDamageable TargetSeeker::GetActualTarget(const Transform& origin, float range) const {
    std::vector<PhysicalDamageable> candidates = locator->GetTargetCandidates(origin.Position(), range);
    // Has to happen before the selection: were an excluded body the selector's choice, the seeker
    // would miss another target that it may take.
    std::erase_if(candidates, [this](const PhysicalDamageable& each) { return excluded.contains(each.body.Id()); });
    return selector->SelectActualTarget(candidates, origin);
}

}  // namespace Vrumble::WeaponSystem
