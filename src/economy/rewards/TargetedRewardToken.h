#pragma once

#include <functional>
#include <string>
#include <utility>

#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

/// What rewards have in common that can be added up: the kind, and the car where they are for one.
class TargetedRewardToken {
public:
    explicit TargetedRewardToken(const RewardType* type) : type(type) {}
    TargetedRewardToken(std::string target, const RewardType* type) : target(std::move(target)), type(type) {}
    explicit TargetedRewardToken(const ITargetedReward& reward) : TargetedRewardToken(reward.Target(), reward.Type()) {}

    static TargetedRewardToken FromBaseReward(const IBaseReward& baseReward) {
        const auto* targeted = dynamic_cast<const ITargetedReward*>(&baseReward);
        return targeted ? TargetedRewardToken(*targeted) : TargetedRewardToken(baseReward.Type());
    }

    /// "" for no car in particular.
    const std::string& Target() const { return target; }
    const RewardType* Type() const { return type; }
    bool HasTarget() const { return !target.empty(); }
    bool TargetEquals(const TargetedRewardToken& other) const { return target == other.target; }
    /// Kinds exist once, so their addresses tell them apart.
    bool operator==(const TargetedRewardToken& other) const { return type == other.type && TargetEquals(other); }

private:
    std::string target;
    const RewardType* type;
};

}  // namespace Vrumble

template <>
struct std::hash<Vrumble::TargetedRewardToken> {
    std::size_t operator()(const Vrumble::TargetedRewardToken& token) const {
        return std::hash<std::string>()(token.Target()) ^ std::hash<const void*>()(token.Type());
    }
};
