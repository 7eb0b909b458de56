/*
 * Registers the price assets with their base types and fields, and builds an A/B dependent asset
 * from a plain price.
 */
#include "economy/prices/ScriptableMoneyPrice.h"

#include "engine/assets/Assets.h"

namespace Vrumble {

DEFINE_TYPE(MoneyPriceAssetBase, BASES(BaseScriptablePriceContainer))
DEFINE_TYPE(ScriptableMoneyPrice, BASES(MoneyPriceAssetBase) FIELDS(price))
DEFINE_TYPE(MoneyPriceAsset_AbDependent, BASES(MoneyPriceAssetBase) FIELD_AS("_priceDefault", priceDefault)
                                             FIELD_AS("_priceAlternative", priceAlternative)
                                                 FIELD_AS("_alternativePriceCondition", alternativePriceCondition))
DEFINE_TYPE(ScriptableUniversalPrice, BASES(BaseScriptablePriceContainer) FIELDS(price))

std::shared_ptr<MoneyPriceAsset_AbDependent> MoneyPriceAsset_AbDependent::FromMoneyPrice(
    const MoneyPrice_Serializable& price) {
    std::shared_ptr<MoneyPriceAsset_AbDependent> asset(
        Assets::Create<MoneyPriceAsset_AbDependent>("MoneyPriceAsset_AbDependent"));
    // A copy, so later changes to `price` don't reach the asset. The alternative price and its
    // condition stay as the new asset has them.
    asset->priceDefault = price;
    return asset;
}

}  // namespace Vrumble
