/*
 * Turns the result of a purchase into a sound and a message. A cancelled purchase gets neither,
 * and the window stays closed.
 */
#include "ui/shop/hub/PurchaseResultView.h"

#include "economy/prices/PurchaseResult.h"

namespace Vrumble {

DEFINE_TYPE(PurchaseResultView, BASES(ShopMessageWindow) FIELDS(successSound, failureSound))

void PurchaseResultView::ShowResult(const PurchaseResult& result) {
    const std::optional<std::string> key = ShouldShowDialog(result);
    if (!key) return;
    (result.IsSuccess() ? successSound : failureSound).Play();
    ShowDialog_WithLocalizationKey(*key);
}

std::optional<std::string> PurchaseResultView::ShouldShowDialog(const PurchaseResult& result) {
    // Tested first, so that a cancelled purchase isn't reported as a failed one.
    if (result.IsCancelled()) return std::nullopt;
    return result.IsSuccess() ? message_thanks : message_error;
}

}  // namespace Vrumble
