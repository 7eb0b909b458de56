#pragma once

#include <functional>

#include "economy/prices/PurchaseResult.h"
#include "engine/events/Event.h"
#include "ui/framework/navigation/NavigableWindow.h"

namespace Vrumble {

class ShopItem;

/// Base of the windows in which items of the shop can be pressed. The hub turns its events into windows.
class ShopCounter : public NavigableWindow {
    DECLARE_TYPE(ShopCounter)
public:
    using Answer = std::function<void()>;
    using Question = std::function<void(Answer onApply, Answer onRefuse)>;

    /// Buys the item once the question is answered with yes, or at once without a question. `handler` hears exactly
    /// one result. A price that changes while the player thinks it over isn't charged.
    static void Sell(ShopItem& item, PurchaseResultHandler handler, const Question& question);

    void OnPurchaseItemClicked(ShopItem& item, PurchaseResultHandler onResult, bool needConfirmation);

    /// Raised with the item and what to do on a yes and on a no. While nobody listens, nothing is asked.
    Event<ShopItem*, Answer, Answer>& ConfirmRequested() { return confirmRequested; }
    Event<ShopItem*>& NotEnoughtCurrency() { return notEnoughtCurrency; }
    Event<PurchaseResult>& PurchaseResultReceived() { return purchaseResultReceived; }

    /// A box that was just bought opens at once.
    void Refresh() override;

protected:
    ShopCounter() = default;

private:
    Event<ShopItem*, Answer, Answer> confirmRequested;
    Event<ShopItem*> notEnoughtCurrency;
    Event<PurchaseResult> purchaseResultReceived;
};

}  // namespace Vrumble
