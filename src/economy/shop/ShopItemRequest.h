#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "economy/shop/ShopItem.h"

namespace Vrumble {

/// Judges things one after another, and remembers the best so far.
template <class T>
class IMatchPredicator {
public:
    virtual ~IMatchPredicator() = default;
    /// Null before the first match.
    virtual T* LastMatch() const = 0;
    virtual bool IsMatch(T& item) = 0;
    /// Gets ready for the next search.
    virtual void Reset() = 0;
};

/// A screen asks the shop for the item that suits it best, see `Purchase::ShopItemRequest`.
struct ShopItemRequest {
    /// Answers with the best of these items. False, and no answer yet, when none of them matches.
    bool TryComplete(std::vector<ShopItem>& items) const;
    /// Answers from the first category of the catalogue that has a match, else with nothing. Returns the answer.
    ShopItem* CompleteFromCatalog() const;
    bool IsMatch(ShopItem& item) const { return Predicator->IsMatch(item); }
    void OnFound(ShopItem* item) const;
    void OnNotFound() const { OnFound(nullptr); }

    std::shared_ptr<IMatchPredicator<ShopItem>> Predicator;
    std::string Source;         ///< names the asking screen
    bool AutoShowShop = false;  ///< the player is shown the item at once
    std::function<void(ShopItem*)> Completed;
};

}  // namespace Vrumble
