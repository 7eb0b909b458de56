#pragma once

#include "core/values/Transaction.h"
#include "economy/prices/IPrice.h"
#include "engine/assets/Asset.h"

namespace Vrumble {

/// Base of the assets that say how to come by a car or a skin.
class BaseTransaction : public Asset, public ITransaction {
    DECLARE_TYPE(BaseTransaction)

protected:
    BaseTransaction() = default;
};

/// Come by it by paying a price.
class ScriptablePrice : public BaseTransaction, public IShowablePrice {
    DECLARE_TYPE(ScriptablePrice)

public:
    /// Sends how it went and completes; what goes wrong makes it fail instead.
    void Provide(Observer<TransactionResult> observer) override;

protected:
    ScriptablePrice() = default;
};

/// Shows and pays a price that it holds.
class BaseScriptablePriceContainer : public ScriptablePrice {
    DECLARE_TYPE(BaseScriptablePriceContainer)

public:
    virtual IShowablePrice& Price() = 0;
    const IShowablePrice& Price() const { return const_cast<BaseScriptablePriceContainer*>(this)->Price(); }

    std::string Info() const override { return Price().Info(); }
    Sprite* GetIcon() const override { return Price().GetIcon(); }
    bool IsSufficientFunds() const override { return Price().IsSufficientFunds(); }
    void Pay(const PurchaseResultHandler& onResult) override { Price().Pay(onResult); }

protected:
    BaseScriptablePriceContainer() = default;
};

}  // namespace Vrumble
