#pragma once

#include <compare>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/localization/DemiLocalizableString.h"
#include "core/localization/LocalizableString.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/offers/OfferCategory.h"
#include "economy/prices/IPrice.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/rewards/IBaseReward.h"
#include "economy/rewards/IReward.h"
#include "economy/rewards/SerializableWealthReward.h"
#include "engine/events/EventList.h"
#include "engine/events/Stream.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

class EventParams;
class IPrice;
class IShowablePrice;
class IUniqueReward;

/// Rewards that are sold together, cheaply and for a limited time. `Purchase::Provide` pays for it, and only
/// `OnPurchase` hands it over.
class Offer : public IShowable, public IPurchasable {
    DECLARE_RECORD(Offer)
public:
    struct TextInfo {
        LocalizableString title;
        LocalizableString subtitle;
        DemiLocalizableString info;
        LocalizableString description;
    };

    Offer() = default;
    /// Makes an offer in code. It keeps its reward alive.
    Offer(std::string storeId, int goldPrice, std::uint8_t hours, double discount,
          std::shared_ptr<BaseScriptableReward> reward, OfferCategory* category, Sprite* background,
          const TextInfo& texts = {});

    /// Draws its random car, and turns gold in it into boosters when it costs gold. Only the first call counts.
    void Init();
    /// False when the player has the car that it names or can't use its upgrades, so something else would come instead.
    /// Also when there is no random car left.
    bool IsAvailable() const;
    bool IsPurchased() const;
    /// Whether it stands in a slot whose time has run out.
    bool IsTimeOut() const;

    /// Called when a window presents the offer.
    void OnShow();
    /// Hands over and saves what has been paid for, and then raises `Purchased`. The caller shows the result.
    ShowableRewardList OnPurchase();

    EventList<>& Showed() { return showed; }
    EventList<>& Purchased() { return purchased; }
    EventList<>& BecameUnavailable() { return becameUnavailable; }
    // An offer has to outlive the streams of its events.
    Stream<Unit> Showed_AsObservable();
    Stream<Unit> Purchased_AsObservable();
    Stream<Unit> BecameUnavailable_AsObservable();

    static bool IsInExperimentalGroup();
    /// Whether the price is gold. Otherwise the offer is a product of the platform's store, as in developers' builds.
    bool IsGoldPrice() const;
    int GoldPriceAmount() const { return goldPrice; }
    std::shared_ptr<MoneyPrice> GetGoldPrice() const;
    /// What windows show.
    std::shared_ptr<IShowablePrice> Price() const;
    /// What is paid. Null once the offer is bought, over or unavailable.
    std::shared_ptr<IPrice> GetPrice() override;
    double Discount() const { return discount; }

    const std::string& StoreId() const { return storeId; }
    int ValidityPeriod() const { return hours; }
    OfferCategory* Category() const { return category; }
    BaseScriptableReward* Reward() const { return reward; }
    bool IsRandomCarReward() const;
    /// The car that `Init` has drawn, or null.
    const std::shared_ptr<IUniqueReward>& UniqueReward() const { return cachedUniqueReward; }
    bool HasUniqueReward() const;
    /// What is shown beside the main reward.
    BaseRewardList GetSecondaryWealths() const;

    // A text that the offer doesn't have is empty.
    std::string Title() const;
    std::string Subtitle() const;
    std::string Description() const;
    std::string Info() const override;
    Sprite* Background() const { return background; }
    /// A small picture.
    Sprite* GetIcon() const override;
    Sprite* GetBigIcon() const { return reward ? reward->GetIcon() : nullptr; }
    /// The offer's background, else its big icon.
    Sprite* Picture() const { return background ? background.Get() : GetBigIcon(); }

    bool operator==(const Offer& other) const;
    /// The cheapest first, then by id.
    std::strong_ordering CompareTo(const Offer& other) const;

private:
    std::string storeId;  ///< unique among all offers, whatever the case of its letters
    std::int32_t goldPrice = 10;
    std::uint8_t hours = 72;  ///< how long it lasts
    double discount = 0.9;    ///< as advertised, 0 to 1
    Handle<Sprite> background;
    LocalizableString title{"offer.title"};
    LocalizableString subtitle{"offer.subtitle"};
    DemiLocalizableString info{"offer.info", true};
    LocalizableString description{"offer.description"};
    Handle<BaseScriptableReward> reward;  ///< not shared with anything else, since `Init` changes it
    Handle<OfferCategory> category;

    std::shared_ptr<BaseScriptableReward> ownedReward;
    std::shared_ptr<IUniqueReward> cachedUniqueReward;
    bool isInitialized = false;
    bool isBought = false;  ///< in this run; the profile knows it of the listed offers for good
    EventList<> showed;
    EventList<> purchased;
    EventList<> becameUnavailable;
};

/// The offers of designers are lent, those made by code are owned.
using OfferPointer = std::shared_ptr<Offer>;

namespace EVENT::UI {
/// Without a location, the event names the active scene.
EventParams SHOW_OFFER(const Offer& offer, const std::string& location = "");
}  // namespace EVENT::UI

/// An offer in the earlier form of designer data, which held its rewards itself.
class Offer_legacy final : public Offer {
    DECLARE_RECORD(Offer_legacy)
public:
    std::shared_ptr<BaseScriptableReward> CreateRewardAsset() const;

    std::vector<WealthRewardS_CI_Hideable> wealths;
    bool dropCarFromPool = false;
};

}  // namespace Vrumble
