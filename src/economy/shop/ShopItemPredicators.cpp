/*
 * Judges shop items by what their boxes hold, and keeps the latest match for the request that
 * asks.
 */
#include "economy/shop/ShopItemPredicators.h"

#include <memory>

#include "economy/assets/ComplexScriptableReward.h"
#include "economy/assets/RewardBoxAsset.h"
#include "economy/boxes/CarBox.h"

namespace Vrumble {

bool CarBoxChancePredicator::IsMatch(ShopItem& item) {
    const auto* box = dynamic_cast<const CarBox*>(item.Reward());
    const float chance = box && rarity ? box->GetRarityChance(*rarity) : 0;
    // A tie keeps the earlier item, and a chance of 0 doesn't match. Chances of 0.1, 0.3 and 0.2
    // match twice, and the item with 0.3 remains.
    if (chance <= maxChance) return false;
    maxChance = chance;
    lastMatch = &item;
    return true;
}

bool SupplyBagPredicator::IsMatch(ShopItem& item) {
    auto* box = dynamic_cast<BaseRewardBox*>(item.Reward());
    const auto content =
        box ? std::dynamic_pointer_cast<ReferencedComplexScriptableReward>(box->OpenReward()) : nullptr;
    if (!content || !ReferencedComplexScriptableReward::IsSupplyBag(*content)) return false;
    lastMatch = &item;
    return true;
}

}  // namespace Vrumble
