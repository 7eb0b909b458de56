#include "economy/shop/ShopCategory.h"

#include "economy/kinds/WealthType.h"
#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

DEFINE_TYPE(ShopCategory, FIELDS(items, oddItemContainer, localizableName, order, customBackground, icon, fieldColor))

void ShopCategory::Initialize() {
    for (ShopItem& item : items) item.Initialize();
    if (ShopItem* filler = OddItem()) filler->Initialize();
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

std::vector<ShopItem*> ShopCategory::GetAvailableItems() {
    std::vector<ShopItem*> shown = GetItems(&ShopItem::IsAvailable);
    if (shown.size() % 2 == 1 && OddItem()) shown.push_back(OddItem());
    return shown;
}

ShopItem* ShopCategory::GetClosestItem(const WealthType& wealthType, std::int64_t amount) {
    ShopItem* best = nullptr;
    for (ShopItem* item : GetItems(wealthType)) {
        if (ShopItemExtensions::IsEnoughReward(best, amount)) break;
        if (ShopItemExtensions::AmountOf(best) < ShopItemExtensions::AmountOf(item)) best = item;
    }
    return best;
}

bool ShopCategory::WealthPredicate(const ShopItem& item, const WealthType& type) {
    const auto* reward = dynamic_cast<const IBaseReward*>(item.Reward());
    return reward && reward->Type() == &type;
}

}  // namespace Vrumble
