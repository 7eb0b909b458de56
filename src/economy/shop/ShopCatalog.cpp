/*
 * Finds what the shop can offer for a kind of wealth or to a player who is short of money. A price
 * is turned into a currency and a missing amount, each category names its closest item, and the
 * largest so far is kept until one is enough.
 */
#include "economy/shop/ShopCatalog.h"

#include <cstdint>
#include <typeinfo>

#include "economy/kinds/WealthType.h"
#include "economy/prices/IPrice.h"
#include "economy/shop/ShopItem.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

DEFINE_TYPE(ShopCatalog, BASES(ScriptableSettings<ShopCatalog>) FIELDS(categories))

void ShopCatalog::Initialize() {
    ForEachCategory(&ShopCategory::Initialize);
}

void ShopCatalog::ForEachCategory(const std::function<void(ShopCategory&)>& action) {
    for (ShopCategory& category : categories) action(category);
}

ShopCategory* ShopCatalog::GetCategoryWith(const WealthType& wealthType) {
    for (ShopCategory& category : Current().categories)
        if (category.ContainsItem(wealthType)) return &category;
    return nullptr;
}

ShopItem* ShopCatalog::GetShopItemIfNotEnoughCurrency(const IPrice* price) {
    const auto* money = dynamic_cast<const IMoneyPrice*>(price);
    // A null price ends up here too, as the cast of null gives null; typeid would throw on it,
    // hence the check below.
    if (!money || !money->Type()) {
        const auto* showable = dynamic_cast<const IShowable*>(price);
        Console::Error(
            Format("undefined price {0} ({1})", showable ? showable->Info() : "", price ? typeid(*price).name() : ""));
        return nullptr;
    }
    const std::int64_t missing = money->Amount() - money->Type()->GetCurrent();
    ShopItem* best = nullptr;
    for (ShopCategory& category : Current().categories) {
        // best is null on the first pass, so the helpers have to accept null. If 80 is missing and
        // the categories offer 50, 100 and 200, the search stops with 100.
        if (ShopItemExtensions::IsEnoughReward(best, missing)) break;
        ShopItem* closest = category.GetClosestItem(*money->Type(), missing);
        // At equal amounts the earlier category wins.
        if (ShopItemExtensions::AmountOf(best) < ShopItemExtensions::AmountOf(closest)) best = closest;
    }
    return best;
}

}  // namespace Vrumble
