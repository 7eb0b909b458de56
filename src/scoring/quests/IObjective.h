#pragma once

#include <algorithm>
#include <cstdint>
#include <memory>
#include <vector>

#include "economy/rewards/IRewardable.h"

namespace Vrumble::ScoreSystem {

class ScoreType;

/// Something to achieve.
class IObjective {
public:
    virtual ~IObjective() = default;
    virtual bool IsCompleted() const = 0;
};

/// An objective that asks for an amount of one score type.
class IScoreCondition : public virtual IObjective {
public:
    /// Null for a kind that doesn't exist any more.
    virtual const ScoreType* Type() const = 0;
    virtual std::int64_t Required() const = 0;
    virtual std::int64_t CurrentScore() const = 0;

    std::int64_t GetRemainsUnclamped() const { return Required() - CurrentScore(); }
    std::int64_t GetRemains() const { return std::max<std::int64_t>(GetRemainsUnclamped(), 0); }
    /// 1 when it is reached, more beyond that.
    float GetProgress() const { return float(CurrentScore()) / float(Required()); }
};

/// An objective that pays a reward.
class IRewardableObjective : public virtual IObjective, public IRewardable {
public:
    /// Null when there is nothing to win.
    virtual std::shared_ptr<IShowableReward> ShowableReward() const = 0;
    std::shared_ptr<IReward> GetReward() const final { return ShowableReward(); }
};

/// Some objectives with one reward.
class IMission : public IRewardableObjective {
public:
    virtual std::vector<const IObjective*> Objectives() const = 0;
};

}  // namespace Vrumble::ScoreSystem
