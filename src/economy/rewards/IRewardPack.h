#pragma once

#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

/// Holds rewards that are each treated as one of their own.
class IRewardPack {
public:
    virtual ~IRewardPack() = default;
    virtual RewardList Rewards() = 0;
};

/// Holds base rewards only.
class IComplexReward : public IRewardPack {
public:
    virtual BaseRewardList& Content() = 0;
    RewardList Rewards() override { return {Content().begin(), Content().end()}; }
};

/// Stands for the reward in it.
class IRewardContainer {
public:
    virtual ~IRewardContainer() = default;
    /// Null when it is empty.
    virtual std::shared_ptr<IReward> GetReward() = 0;
};

/// Nobody knows what is in it before it is opened.
class IRewardBox : public virtual IShowable {
public:
    /// Draws the content.
    virtual std::shared_ptr<IReward> OpenReward() = 0;
};

}  // namespace Vrumble
