#pragma once

#include "economy/rewards/IReward.h"

namespace Vrumble {

/// Something that pays a reward: a quest, a mission.
class IRewardable {
public:
    virtual ~IRewardable() = default;
    /// Null when there is nothing to win.
    virtual std::shared_ptr<IReward> GetReward() const = 0;
};

}  // namespace Vrumble
