#pragma once

#include <cstdint>
#include <memory>

#include "economy/kinds/WealthType.h"
#include "economy/prices/PurchaseResult.h"
#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

/// What something costs.
class IPrice {
public:
    virtual ~IPrice() = default;
    virtual bool IsSufficientFunds() const = 0;
    /// Takes it from the player. `onResult`, which has to be there, hears how it went.
    virtual void Pay(const PurchaseResultHandler& onResult) = 0;
};

/// A price in one of the game's currencies.
class IMoneyPrice : public virtual IPrice {
public:
    /// Null when the name stored for it is no currency's.
    virtual WealthType::Money* Type() const = 0;
    virtual std::int64_t Amount() const = 0;
};

class IShowablePrice : public virtual IPrice, public virtual IShowable {};

/// Something that has a price.
class IPurchasable {
public:
    virtual ~IPurchasable() = default;
    /// Null for what can't be bought now.
    virtual std::shared_ptr<IPrice> GetPrice() = 0;
};

/// Something that hands out a reward when it is paid.
class IPurchasableReward : public IPurchasable {
public:
    /// Null when there is none.
    virtual std::shared_ptr<IReward> GetReward() = 0;
};

}  // namespace Vrumble
