/*
 * Holds the car groups that weapons aim at, with two ready lists that differ only in whether the
 * player's group is in.
 */
#pragma once

#include <vector>

#include "vehicles/registry/CarGroup.h"

namespace Vrumble {

/// Whom a car's weapons shoot at.
struct TargetSeeker {
    static TargetSeeker AITargetSeeker() { return {{CarGroup::Cop, CarGroup::Faker, CarGroup::OtherAI}}; }
    static TargetSeeker AllPlayingTargetSeeker() {
        return {{CarGroup::Cop, CarGroup::Faker, CarGroup::OtherAI, CarGroup::Player}};
    }

    std::vector<CarGroup> groups;
};

}  // namespace Vrumble
