#pragma once

#include <optional>

#include "app/analytics/EventParams.h"
#include "economy/prices/IPrice.h"
#include "economy/shop/ShopItemRequest.h"
#include "engine/events/Event.h"
#include "engine/events/Stream.h"

namespace Vrumble {

/// Buys things in the game's own money.
class Purchase {
public:
    /// Pays for the item, hands over its reward and saves; then `handler` hears how it went. An item that brings no
    /// reward of its own is only paid for.
    static void Provide(IPurchasable& item, const PurchaseResultHandler& handler);

    /// Asks the scene's shop for the item that the predicator likes best. Each subscription asks anew and is sent one
    /// answer at once: the item, or null when there is none or no shop.
    static Stream<ShopItem*> ShopItemRequest(std::shared_ptr<IMatchPredicator<ShopItem>> predicator, std::string source,
                                             bool autoShowShop);
    /// Where the shop hears of such a request.
    static Event<const Vrumble::ShopItemRequest&>& ItemRequested();

    /// What analytics are to hear of such a payment; nothing unless it was a plain price in money.
    static std::optional<EventParams> GetAdditionalAnalytics(const IPrice* price);
};

}  // namespace Vrumble
