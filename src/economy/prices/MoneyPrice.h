/*
 * Holds a currency and an amount in two ways behind the same virtual accessors. The base class
 * keeps a pointer to the currency, while the serializable one keeps its name and looks the
 * currency up at each use. Shared code has to go through the accessors, since the base's fields
 * aren't the ones that the subclass fills.
 */
#pragma once

#include <string>

#include "economy/prices/IPrice.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

class EventParams;

/// An amount of one currency. Nobody can pay a price without a currency.
class MoneyPrice : public IShowablePrice, public IMoneyPrice {
public:
    MoneyPrice() = default;
    MoneyPrice(WealthType::Money* type, std::int64_t amount) : type(type), amount(amount) {}

    WealthType::Money* Type() const override { return type; }
    virtual void SetType(WealthType::Money* value) { type = value; }
    std::int64_t Amount() const override { return amount; }
    virtual void SetAmount(std::int64_t value) { amount = value; }

    std::string Info() const override { return std::to_string(Amount()); }
    Sprite* GetIcon() const override;
    bool IsSufficientFunds() const override;
    void Pay(const PurchaseResultHandler& onResult) override;

    EventParams CreateAnalytics() const;
    /// "Money.Gold 5"
    std::string ToString() const;

private:
    WealthType::Money* type = nullptr;
    std::int64_t amount = 0;
};

/// A money price that designers can write.
class MoneyPrice_Serializable final : public MoneyPrice {
    DECLARE_RECORD(MoneyPrice_Serializable)

public:
    WealthType::Money* Type() const override {
        // The cast also gives null for a name that belongs to a kind of wealth other than money.
        return dynamic_cast<WealthType::Money*>(WealthType::FromName(moneyType));
    }
    void SetType(WealthType::Money* value) override { moneyType = value ? value->FullName() : ""; }
    std::int64_t Amount() const override { return amount; }
    void SetAmount(std::int64_t value) override { amount = value; }

private:
    std::string moneyType;  ///< the currency's full name
    // Hides the base's field of that name; the overrides above read and write this one.
    std::int64_t amount = 0;
};

}  // namespace Vrumble
