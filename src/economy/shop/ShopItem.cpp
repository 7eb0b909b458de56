/*
 * Holds what a shop item gives and costs, and changes one of them for a sale. A price in money is
 * lowered inside `price`, while a store price stays and a multiplied copy of a counted reward
 * takes the place of `rewardAsset`. Availability, icon and amount go through `Reward()` and so
 * follow that copy; `Info` reads the original asset.
 */
#include "economy/shop/ShopItem.h"

#include <utility>

#include "core/Vrumble.h"
#include "core/values/StringExtensions.h"
#include "economy/boxes/CarBox.h"
#include "economy/pipeline/Reward.h"
#include "economy/rewards/IBaseReward.h"
#include "engine/assets/Assets.h"
#include "engine/base/Format.h"

namespace Vrumble {

DEFINE_TYPE(ShopItem::ViewData::StatusData, FIELDS(status, text, color))
DEFINE_TYPE(ShopItem::ViewData,
            FIELDS(info, infoFontColor, label, backSprite, priceBackColor, iconSizeMultiplierOffset, popupInfo))
DEFINE_TYPE(ShopItem, FIELDS(price, rewardAsset, viewData) NEEDED(rewardAsset))
DEFINE_TYPE(ShopItemContainer, BASES(Asset) FIELDS(item))

void ShopItem::ViewData::SetAlternativeInfo(std::string text) {
    if (!IsLocalizable()) info = DemiLocalizableString(std::move(text));
}

bool ShopItem::IsAvailable() const {
    if (const auto* cars = dynamic_cast<const CarBox*>(Reward())) return cars->HasNewCar();
    return Vrumble::Reward::IsAvailable(Reward());
}

std::shared_ptr<IReward> ShopItem::GetReward() {
    // The copy is shared, so whoever holds it can still use it after the sale has been cleared.
    if (overrideReward) return overrideReward;
    return rewardAsset ? Lend<IReward>(*rewardAsset) : nullptr;
}

std::string ShopItem::Info() const {
    const std::string own = viewData.info;
    // A key's text is returned even when it isn't valid. Only a literal gives way to the reward's
    // own text.
    return IsValueValid(own) || viewData.IsLocalizable() || !rewardAsset ? own : rewardAsset->Info();
}

Sprite* ShopItem::GetIcon() const {
    return Reward() ? Reward()->GetIcon() : nullptr;
}

void ShopItem::ApplySale(SaleSettings::SaleInfo& info) {
    // Undoes the last sale first, so that sales don't stack.
    ClearSale();
    saleInfo = &info;
    if (!price.IsIAP()) {
        // Has to be read before the sale is set, because `ResultPrice` gives the lowered price
        // afterwards.
        oldPrice = price.ResultPrice();
        price.SetSale(info.Amount());
        return;
    }
    multiplier = info.Multiplier();
    info.SetInfo(Format("x{0}", multiplier));
    const auto* countable = dynamic_cast<const ICountableReward*>(rewardAsset.Get());
    if (!countable) return;
    overrideReward.reset(Assets::Copy(*rewardAsset));
    // The amount is read from the asset and written to the copy, so the asset keeps its value.
    // Fractions are cut off: 1.5 times 5 gives 7.
    dynamic_cast<ICountableReward&>(*overrideReward).SetAmount(std::int64_t(multiplier * float(countable->Amount())));
}

void ShopItem::ClearSale() {
    saleInfo = nullptr;
    oldPrice = nullptr;
    multiplier = 0;
    overrideReward = nullptr;
    price.SetSale(0);
}

std::optional<std::int64_t> ShopItemExtensions::AmountOf(const ShopItem* item) {
    const auto* countable = item ? dynamic_cast<const ICountableReward*>(item->Reward()) : nullptr;
    // An empty answer compares as less than any number, so such an item isn't enough even for an
    // amount of 0.
    return countable ? std::optional(countable->Amount()) : std::nullopt;
}

}  // namespace Vrumble
