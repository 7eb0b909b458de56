/*
 * Passes a list of items through the predicator, then hands its last match to `Completed`.
 */
#include "economy/shop/ShopItemRequest.h"

#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopCategory.h"

namespace Vrumble {

bool ShopItemRequest::TryComplete(std::vector<ShopItem>& items) const {
    bool hasMatch = false;
    // Goes on after a match, since a later item may suit better.
    for (ShopItem& item : items) hasMatch |= IsMatch(item);
    if (hasMatch) OnFound(Predicator->LastMatch());
    return hasMatch;
}

ShopItem* ShopItemRequest::CompleteFromCatalog() const {
    for (ShopCategory& category : ShopCatalog::Current().Categories())
        if (TryComplete(category.Items())) return Predicator->LastMatch();
    OnNotFound();
    return nullptr;
}

void ShopItemRequest::OnFound(ShopItem* item) const {
    if (Completed) Completed(item);
    // Readies the predicator for another search. `CompleteFromCatalog` still reads `LastMatch`
    // after this, so a reset must not clear it.
    Predicator->Reset();
}

}  // namespace Vrumble
