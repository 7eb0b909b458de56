#pragma once

#include <memory>
#include <string>

#include "economy/rewards/IBaseReward.h"

namespace Vrumble::RewardTypeExtensions {

/// How analytics name the kind: its group for a unique one, the full name for one that is counted.
std::string GetNameToEvent(const RewardType* type);
inline bool IsAvailable(const RewardType* type) {
    return RewardType::IsAvailable(type);
}
std::shared_ptr<IUniqueReward> ToReward(UniqueRewardType* type);
/// Nobody needs a reward without a kind, either.
inline bool AlreadyGained(const IUniqueReward& unique) {
    const UniqueRewardType* type = unique.Type();
    return !type || type->AlreadyGained();
}

}  // namespace Vrumble::RewardTypeExtensions
