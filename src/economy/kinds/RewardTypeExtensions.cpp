/*
 * Gives analytics a name for a kind and wraps unique kinds as rewards.
 */
#include "economy/kinds/RewardTypeExtensions.h"

#include "economy/rewards/SimpleUniqueReward.h"

namespace Vrumble::RewardTypeExtensions {

std::string GetNameToEvent(const RewardType* type) {
    if (!type) return "(null)";
    // Gold is reported as "Money.Gold", but the car Mamba only as "Car".
    return dynamic_cast<const UniqueRewardType*>(type) ? type->Prefix() : type->FullName();
}

std::shared_ptr<IUniqueReward> ToReward(UniqueRewardType* type) {
    return std::make_shared<SimpleUniqueReward>(type);
}

}  // namespace Vrumble::RewardTypeExtensions
