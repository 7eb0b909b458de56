#pragma once

#include <memory>
#include <string>

#include "economy/prices/IPrice.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// The price of a shop's item in designer data: an amount of money, or a product of the platform's store. What is shown
/// and paid is its `ResultPrice`, which the shop makes by `InitShowable` and each sale makes anew.
class SerializablePrice final : public IShowablePrice {
    DECLARE_RECORD(SerializablePrice)

public:
    void InitShowable();

    bool IsValid() const { return resultPrice != nullptr; }
    bool IsIAP() const { return useIAP; }
    const std::string& ID() const { return id; }
    /// Null until it is made, and for an id that is no currency's.
    const std::shared_ptr<IShowablePrice>& ResultPrice() const { return resultPrice; }

    /// The part of the price that a sale takes off, 0 to 1. The store has sales of its own.
    float Sale() const { return useIAP ? 0 : sale; }
    void SetSale(float value);
    void ApplySaleToPrice();

    std::string Info() const override { return resultPrice ? resultPrice->Info() : ""; }
    Sprite* GetIcon() const override;
    bool IsSufficientFunds() const override { return resultPrice && resultPrice->IsSufficientFunds(); }
    void Pay(const PurchaseResultHandler& onResult) override;

    std::string ToString() const;

private:
    void SetMoney(std::int64_t resultAmount);

    bool useIAP = false;
    std::string id;           ///< the currency's full name, or the store's product
    std::int64_t amount = 0;  ///< without a sale
    float sale = 0;
    std::shared_ptr<IShowablePrice> resultPrice;
};

}  // namespace Vrumble
