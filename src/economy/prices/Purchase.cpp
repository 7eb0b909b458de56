/*
 * Runs a purchase from price to reward and carries requests for shop items to whoever listens.
 * Provide pays, and on success HandOver gives the reward, saves and logs, all before the handler
 * is called. Item requests go through one static event, whose listener answers by the callback
 * sent along.
 */
#include "economy/prices/Purchase.h"

#include "core/storage/SaveBatch.h"
#include "economy/EconomyEvents.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/SerializablePrice.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"
#include "engine/events/Streams.h"

namespace Vrumble {

namespace {

void HandOver(IPurchasableReward& item) {
    const std::shared_ptr<IReward> reward = item.GetReward();
    if (reward) reward->Gain();
    // Saves even when there is no reward, since the price has been paid.
    Wealth::SaveTotal();
    std::optional<EventParams> event = Purchase::GetAdditionalAnalytics(item.GetPrice().get());
    if (event && reward) EventParamsExtensions::AddPurchasedProduct(*event, reward.get()).Log();
}

}  // namespace

void Purchase::Provide(IPurchasable& item, const PurchaseResultHandler& handler) {
    const std::shared_ptr<IPrice> price = item.GetPrice();
    if (!price) return handler(PurchaseResult::Declined());
    // Opened before the payment so that the price and what it buys are saved together. It is
    // optional so that it can end before the handler runs.
    std::optional<SaveBatch> batch(std::in_place);
    price->Pay([&](const PurchaseResult& result) {
        // What has no reward of its own is handed over by the handler, which is then saved with the price.
        if (auto* rewarding = dynamic_cast<IPurchasableReward*>(&item)) {
            if (result.IsSuccess()) HandOver(*rewarding);
            batch.reset();
        }
        handler(result);
    });
}

Stream<ShopItem*> Purchase::ShopItemRequest(std::shared_ptr<IMatchPredicator<ShopItem>> predicator, std::string source,
                                            bool autoShowShop) {
    return Stream<ShopItem*>([=](Observer<ShopItem*> observer) {
        // With no listener nobody would answer, so null is sent here and the Raise below reaches
        // no one.
        if (ItemRequested().Count() == 0) observer.next(nullptr);
        ItemRequested().Raise({predicator, source, autoShowShop, observer.next});
        return Disposable();
    });
}

Event<const ShopItemRequest&>& Purchase::ItemRequested() {
    // The namespace is needed because inside Purchase the bare name means the function.
    static FirstUse<Event<const Vrumble::ShopItemRequest&>> requested;
    return requested;
}

std::optional<EventParams> Purchase::GetAdditionalAnalytics(const IPrice* price) {
    // Unwraps down to the price that was really paid. A null price, or a wrapper with no result
    // yet, ends the loop as null and gives nothing.
    while (const auto* serializable = dynamic_cast<const SerializablePrice*>(price))
        price = serializable->ResultPrice().get();
    const auto* money = dynamic_cast<const MoneyPrice*>(price);
    if (!money) return std::nullopt;
    return money->CreateAnalytics();
}

}  // namespace Vrumble
