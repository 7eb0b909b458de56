#pragma once

#include <functional>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "economy/shop/ShopCategory.h"

namespace Vrumble {

class IPrice;
class ShopItem;
class WealthType;

/// Everything that the shop sells for the game's own money.
class ShopCatalog final : public ScriptableSettings<ShopCatalog> {
    DECLARE_TYPE(ShopCatalog)
public:
    void OnLoad() override { Initialize(); }
    /// Builds the prices, without any sale.
    void Initialize();

    std::vector<ShopCategory>& Categories() { return categories; }
    void ForEachCategory(const std::function<void(ShopCategory&)>& action);
    /// The first that sells that kind, or null.
    static ShopCategory* GetCategoryWith(const WealthType& wealthType);
    /// The pack to propose to a player who can't pay the price: the first that covers what is missing, else the
    /// largest. Null when nothing of that currency is sold, and with an error in the console when it isn't money.
    static ShopItem* GetShopItemIfNotEnoughCurrency(const IPrice* price);

private:
    std::vector<ShopCategory> categories;
};

}  // namespace Vrumble
