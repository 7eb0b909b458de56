#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "core/localization/DemiLocalizableString.h"
#include "core/localization/LocalizableString.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/prices/IPrice.h"
#include "economy/prices/SerializablePrice.h"
#include "economy/rewards/IReward.h"
#include "economy/shop/SaleSettings.h"
#include "engine/assets/Asset.h"
#include "engine/assets/AssetReference.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

class IReward;
class IShowablePrice;

/// A reward for a price, and how its tile looks. Items live in the catalogue as long as the program runs.
class ShopItem final : public IPurchasableReward, public IShowable {
    DECLARE_RECORD(ShopItem)
public:
    struct ViewData {
        DECLARE_RECORD(ViewData)

        enum class Status { None, Popular, MostProfitable };

        /// How a tile shows a status.
        struct StatusData {
            DECLARE_RECORD(StatusData)
            Status status = Status::None;
            LocalizableString text;
            Color color = Color::White();
        };

        float IconSizeMultiplier() const { return 1 + iconSizeMultiplierOffset; }
        bool IsLocalizable() const { return info.UseLocalizer(); }
        bool HasPopupInfo() const { return popupInfo.IsSet(); }
        /// Replaces a literal text. A key stays.
        void SetAlternativeInfo(std::string text);

        DemiLocalizableString info;  ///< without one, the reward's own text
        Color infoFontColor = Color::White();
        Status label = Status::None;
        Handle<Sprite> backSprite;
        Color priceBackColor = Color::White();
        float iconSizeMultiplierOffset = 0;
        AssetReference popupInfo;  ///< a template with a DialogWindow that tells more about the item
    };

    void Initialize() { price.InitShowable(); }
    /// Whether this player has any use for it.
    bool IsAvailable() const;

    /// What it gives now, which may be more during a sale. Null when the designer has named nothing.
    BaseScriptableReward* Reward() const { return overrideReward ? overrideReward.get() : rewardAsset.Get(); }
    std::shared_ptr<IReward> GetReward() override;
    /// What it costs now. Null for a price that names no currency.
    const std::shared_ptr<IShowablePrice>& Price() const { return price.ResultPrice(); }
    /// What a window tells of the price. When that has changed since, the player has to be asked again.
    std::string PriceText() const { return Price() ? Price()->Info() : ""; }
    std::shared_ptr<IPrice> GetPrice() override { return Lend<IPrice>(price); }
    /// The currency's full name, or the store's product.
    const std::string& PriceId() const { return price.ID(); }
    bool CanBePaid() const { return price.IsSufficientFunds(); }

    const ViewData& View() const { return viewData; }
    std::string Info() const override;
    Sprite* GetIcon() const override;

    /// Lowers a price in money. A store's price can't be changed, so its reward grows instead.
    void ApplySale(SaleSettings::SaleInfo& info);
    void ClearSale();
    bool HasSale() const { return saleInfo && saleInfo->IsValide(); }
    const SaleSettings::SaleInfo* SaleInfo() const { return saleInfo; }
    /// Null unless a sale has lowered the price.
    const std::shared_ptr<IShowablePrice>& OldPrice() const { return oldPrice; }
    /// 0 unless a sale has multiplied the reward.
    float Multiplier() const { return multiplier; }
    bool HasOverrideReward() const { return overrideReward != nullptr; }

private:
    SerializablePrice price;
    Handle<BaseScriptableReward> rewardAsset;
    ViewData viewData;

    SaleSettings::SaleInfo* saleInfo = nullptr;
    std::shared_ptr<IShowablePrice> oldPrice;
    float multiplier = 0;
    std::shared_ptr<BaseScriptableReward> overrideReward;
};
ENUM_NAMES(ShopItem::ViewData::Status, None, Popular, MostProfitable)

/// An item in a file of its own.
class ShopItemContainer final : public Asset {
    DECLARE_TYPE(ShopItemContainer)
public:
    ShopItem item;
};

namespace ShopItemExtensions {

/// How many things it gives. Nothing for a missing item, and for a reward that isn't counted.
std::optional<std::int64_t> AmountOf(const ShopItem* item);
inline bool IsEnoughReward(const ShopItem* item, std::int64_t rewardAmount) {
    return AmountOf(item) >= rewardAmount;
}

}  // namespace ShopItemExtensions

}  // namespace Vrumble
