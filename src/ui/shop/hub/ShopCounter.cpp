/*
 * Carries a press on an item through an optional question to the purchase and reports the result.
 * OnPurchaseItemClicked wraps the caller's handler so that the counter's event follows it, and
 * Sell decides whether to ask first.
 */
#include "ui/shop/hub/ShopCounter.h"

#include <utility>

#include "economy/prices/Purchase.h"
#include "economy/shop/ShopItem.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"
#include "ui/shop/rewards/WealthBoxWindow.h"

namespace Vrumble {

DEFINE_TYPE(ShopCounter, BASES(NavigableWindow))

void ShopCounter::Sell(ShopItem& item, PurchaseResultHandler handler, const Question& question) {
    if (!question) return Purchase::Provide(item, handler);
    // The item is held by reference, so it must outlive the question. `asked` is a copy of the
    // price text the player is agreeing to.
    const auto apply = [&item, handler, asked = item.PriceText()] {
        if (item.PriceText() != asked) return handler(PurchaseResult::Declined());
        Purchase::Provide(item, handler);
    };
    question(apply, [handler] { handler(PurchaseResult::Cancelled()); });
}

void ShopCounter::OnPurchaseItemClicked(ShopItem& item, PurchaseResultHandler onResult, bool needConfirmation) {
    // The handle lets the result arrive after the counter is gone: the caller still hears it, and
    // only the event is skipped.
    const auto handler = [counter = Handle<ShopCounter>(this),
                          onResult = std::move(onResult)](const PurchaseResult& result) {
        if (onResult) onResult(result);
        if (counter) counter->purchaseResultReceived.Raise(result);
    };
    const Question ask = [&](Answer onApply, Answer onRefuse) { confirmRequested.Raise(&item, onApply, onRefuse); };
    // With no listener a question would never be answered, so the item is sold without one.
    Sell(item, handler, needConfirmation && confirmRequested.Count() > 0 ? ask : nullptr);
}

void ShopCounter::Refresh() {
    if (IsShowing()) WealthBoxWindow::ShowIfHasUnopened(GetTransform().Parent());
}

}  // namespace Vrumble
