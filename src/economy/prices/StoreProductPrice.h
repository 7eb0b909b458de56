#pragma once

#include <string>
#include <utility>

#include "economy/prices/IPrice.h"

namespace Vrumble {

/// A product of the platform's store, which asks for real money. The game has no such store yet, so nobody can pay.
class StoreProductPrice final : public IShowablePrice {
public:
    explicit StoreProductPrice(std::string productId) : productId(std::move(productId)) {}

    const std::string& ProductId() const { return productId; }
    std::string Info() const override { return productId; }
    Sprite* GetIcon() const override { return nullptr; }
    bool IsSufficientFunds() const override { return false; }
    void Pay(const PurchaseResultHandler& onResult) override { onResult(PurchaseResult::Declined()); }

private:
    std::string productId;
};

}  // namespace Vrumble
