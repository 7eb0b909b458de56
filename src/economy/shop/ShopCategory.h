#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "core/localization/LocalizableString.h"
#include "economy/shop/SaleSettings.h"
#include "economy/shop/ShopItem.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"

namespace Vrumble {

class ShopItemContainer;
class WealthType;

/// Items that the shop shows side by side.
class ShopCategory {
    DECLARE_RECORD(ShopCategory)
public:
    using Predicate = std::function<bool(const ShopItem&)>;

    /// Builds the prices.
    void Initialize();

    std::string LocalizedName() const { return localizableName; }
    int Order() const { return order; }
    Sprite* CustomBackground() const { return customBackground; }
    /// The sign on its tab.
    Sprite* Icon() const { return icon; }
    /// The colour of the field behind each item's picture.
    Color FieldColor() const { return fieldColor; }

    std::vector<ShopItem>& Items() { return items; }
    std::vector<ShopItem*> GetItems(const Predicate& predicate);
    std::vector<ShopItem*> GetItems(const WealthType& type);
    /// `shopItem` becomes the first that matches, or null.
    bool HasItem(const Predicate& predicate, ShopItem*& shopItem);
    bool ContainsItem(const WealthType& type) { return !GetItems(type).empty(); }
    /// `shopItems` becomes all that give that kind.
    bool ContainsItems(const WealthType& type, std::vector<ShopItem*>& shopItems);
    /// The filler. False and null when there is none.
    bool TryGetOddItem(ShopItem*& item) const;
    /// The items that this player can use. The filler makes an odd number of them even.
    std::vector<ShopItem*> GetAvailableItems();
    /// The first pack of that kind with at least so much, else the largest. Null when it has none of that kind.
    ShopItem* GetClosestItem(const WealthType& wealthType, std::int64_t amount);

    /// Puts the items that the sale is for on sale, and the others back to their full price. Null ends every sale.
    void ApplySale(SaleSettings::SaleInfo* sale);

    static bool WealthPredicate(const ShopItem& item, const WealthType& type);

private:
    std::vector<ShopItem> items;
    Handle<ShopItemContainer> oddItemContainer;
    LocalizableString localizableName;
    std::int32_t order = 0;  ///< among the shop's columns, the lowest first
    Handle<Sprite> customBackground;
    Handle<Sprite> icon;
    Color fieldColor = Color::White();
};

}  // namespace Vrumble
