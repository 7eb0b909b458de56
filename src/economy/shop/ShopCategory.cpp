/*
 * Looks up and prices the items of one shop category. The lookups run a predicate over `items` and
 * return pointers into that vector, so these hold only as long as it isn't resized. The odd item
 * lives in a container of its own: it is initialized with the others and can fill up the available
 * items, but searches and sales run over `items` alone. Matching looks at the reward an item gives
 * now, which a sale may have replaced.
 */
#include "economy/shop/ShopCategory.h"

#include "economy/assets/RewardBoxAsset.h"
#include "economy/kinds/WealthType.h"
#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

DEFINE_TYPE(ShopCategory,
            FIELDS(items, oddItemContainer, localizableName, order, customBackground, icon, fieldColor) NEEDED(icon))

void ShopCategory::Initialize() {
    for (ShopItem& item : items) item.Initialize();
    if (ShopItem* filler = nullptr; TryGetOddItem(filler)) filler->Initialize();
}

std::vector<ShopItem*> ShopCategory::GetItems(const Predicate& predicate) {
    std::vector<ShopItem*> found;
    for (ShopItem& item : items)
        if (predicate(item)) found.push_back(&item);
    return found;
}

std::vector<ShopItem*> ShopCategory::GetItems(const WealthType& type) {
    return GetItems([&](const ShopItem& item) { return WealthPredicate(item, type); });
}

bool ShopCategory::HasItem(const Predicate& predicate, ShopItem*& shopItem) {
    const std::vector<ShopItem*> found = GetItems(predicate);
    shopItem = found.empty() ? nullptr : found.front();
    return shopItem != nullptr;
}

bool ShopCategory::ContainsItems(const WealthType& type, std::vector<ShopItem*>& shopItems) {
    shopItems = GetItems(type);
    return !shopItems.empty();
}

bool ShopCategory::TryGetOddItem(ShopItem*& item) const {
    item = oddItemContainer ? &oddItemContainer->item : nullptr;
    return item != nullptr;
}

std::vector<ShopItem*> ShopCategory::GetAvailableItems() {
    std::vector<ShopItem*> shown = GetItems(&ShopItem::IsAvailable);
    ShopItem* filler = nullptr;
    // Three available items take the filler as a fourth. With four, or with a filler this player
    // can't use, the list stays as it is.
    if (shown.size() % 2 == 1 && TryGetOddItem(filler) && filler->IsAvailable()) shown.push_back(filler);
    return shown;
}

ShopItem* ShopCategory::GetClosestItem(const WealthType& wealthType, std::int64_t amount) {
    ShopItem* best = nullptr;
    for (ShopItem* item : GetItems(wealthType)) {
        // A missing `best` has no amount, which compares as less than any number, so the first
        // counted item is taken. For packs of 100, 500 and 1000 and an amount of 300, 500 replaces
        // 100 and the loop ends before 1000. The order of `items` therefore decides which
        // sufficient pack wins.
        if (ShopItemExtensions::IsEnoughReward(best, amount)) break;
        if (ShopItemExtensions::AmountOf(best) < ShopItemExtensions::AmountOf(item)) best = item;
    }
    return best;
}

void ShopCategory::ApplySale(SaleSettings::SaleInfo* sale) {
    // Clearing comes before the matching below, which then sees the original rewards and not
    // copies from the last sale.
    for (ShopItem& item : items) item.ClearSale();
    if (!sale) return;
    const auto isBox = [](const ShopItem& item) {
        return dynamic_cast<const RewardBoxAsset*>(item.Reward()) != nullptr;
    };
    const bool isOfBoxes = sale->Target() == SaleSettings::SaleTarget::Boxes;
    for (ShopItem* item : isOfBoxes ? GetItems(isBox) : GetItems(sale->GetWealthType())) item->ApplySale(*sale);
}

bool ShopCategory::WealthPredicate(const ShopItem& item, const WealthType& type) {
    const auto* reward = dynamic_cast<const IBaseReward*>(item.Reward());
    // Kinds are compared by address, so `type` has to be the shared object itself and not a copy.
    return reward && reward->Type() == &type;
}

}  // namespace Vrumble
