#pragma once

#include "economy/shop/ShopItem.h"
#include "economy/shop/ShopItemRequest.h"
#include "engine/scene/Handle.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

/// Finds the box in which a car of that rarity is most likely.
class CarBoxChancePredicator final : public IMatchPredicator<ShopItem> {
public:
    explicit CarBoxChancePredicator(const Rarity& rarity) : rarity(&rarity) {}

    ShopItem* LastMatch() const override { return lastMatch; }
    bool IsMatch(ShopItem& item) override;
    void Reset() override { maxChance = 0; }

private:
    Handle<const Rarity> rarity;
    float maxChance = 0;
    ShopItem* lastMatch = nullptr;
};

/// Finds the bag with what upgrades need.
class SupplyBagPredicator final : public IMatchPredicator<ShopItem> {
public:
    ShopItem* LastMatch() const override { return lastMatch; }
    bool IsMatch(ShopItem& item) override;
    void Reset() override {}

private:
    ShopItem* lastMatch = nullptr;
};

}  // namespace Vrumble
