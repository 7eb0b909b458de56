#pragma once

#include <optional>

#include "app/analytics/EventParams.h"
#include "economy/prices/IPrice.h"

namespace Vrumble {

/// Buys things in the game's own money.
class Purchase {
public:
    /// Pays for the item, hands over its reward and saves; then `handler` hears how it went. An item that brings no
    /// reward of its own is only paid for.
    static void Provide(IPurchasable& item, const PurchaseResultHandler& handler);

    /// What analytics are to hear of such a payment; nothing unless it was a plain price in money.
    static std::optional<EventParams> GetAdditionalAnalytics(const IPrice* price);
};

}  // namespace Vrumble
