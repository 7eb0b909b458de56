#pragma once

#include <memory>

#include "app/abtests/AbCondition.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/ScriptablePrice.h"
#include "economy/prices/SerializablePrice.h"

namespace Vrumble {

/// Base of the price assets in one of the game's currencies.
class MoneyPriceAssetBase : public BaseScriptablePriceContainer, public IMoneyPrice {
    DECLARE_TYPE(MoneyPriceAssetBase)

public:
    using BaseScriptablePriceContainer::Price;
    MoneyPrice_Serializable& Price() override = 0;
    const MoneyPrice_Serializable& Price() const { return const_cast<MoneyPriceAssetBase*>(this)->Price(); }

    WealthType::Money* Type() const override { return Price().Type(); }
    std::int64_t Amount() const override { return Price().Amount(); }

protected:
    MoneyPriceAssetBase() = default;
};

class ScriptableMoneyPrice final : public MoneyPriceAssetBase {
    DECLARE_TYPE(ScriptableMoneyPrice)

public:
    using MoneyPriceAssetBase::Price;
    MoneyPrice_Serializable& Price() override { return price; }

private:
    MoneyPrice_Serializable price;
};

/// Stands for one of two prices, by the player's group in an A/B test at the moment of use.
class MoneyPriceAsset_AbDependent final : public MoneyPriceAssetBase {
    DECLARE_TYPE(MoneyPriceAsset_AbDependent)

public:
    /// An asset that gives all groups this price.
    static std::shared_ptr<MoneyPriceAsset_AbDependent> FromMoneyPrice(const MoneyPrice_Serializable& price);

    using MoneyPriceAssetBase::Price;
    MoneyPrice_Serializable& Price() override { return GetActualPrice(); }
    MoneyPrice_Serializable& GetActualPrice() {
        return alternativePriceCondition.IsAbStatusMatch() ? priceAlternative : priceDefault;
    }

private:
    MoneyPrice_Serializable priceDefault;
    MoneyPrice_Serializable priceAlternative;
    AbCondition alternativePriceCondition;
};

/// A price of the kind that the shop has.
class ScriptableUniversalPrice final : public BaseScriptablePriceContainer {
    DECLARE_TYPE(ScriptableUniversalPrice)

public:
    using BaseScriptablePriceContainer::Price;
    SerializablePrice& Price() override {
        if (!price.IsValid()) price.InitShowable();
        return price;
    }

private:
    SerializablePrice price;
};

}  // namespace Vrumble
