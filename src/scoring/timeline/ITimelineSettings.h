#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "economy/rewards/IReward.h"

namespace Vrumble {

/// Levels that the player climbs, each with a reward.
class ITimelineSettings {
public:
    virtual ~ITimelineSettings() = default;
    /// How many levels screens show.
    virtual int RewardCount() const = 0;
    /// Null when the level has none.
    virtual std::shared_ptr<IShowableReward> GetRewardAt(int index) const = 0;
    virtual int GetCurrentLevelIndex() const = 0;
    /// What it takes to reach the level.
    virtual std::int64_t GetProgressAt(int levelIndex) const = 0;
    /// The part of the way to the next level that is done, from 0 to 1.
    virtual float GetCurrentProgressPercent() const = 0;
    virtual std::string GetCurrentProgressLabelText() const = 0;
};

/// Levels that open something with a name, such as a window.
class ILeveledNames {
public:
    virtual ~ILeveledNames() = default;
    /// -1 for a name that no level has. Capital letters don't count.
    virtual int LevelIndexOf(const std::string& name) const = 0;
};

}  // namespace Vrumble
