/*
 * Shows, checks and pays an amount of one currency, reading both through the virtual Type() and
 * Amount() so that the serializable subclass works with the same code.
 */
#include "economy/prices/MoneyPrice.h"

#include "core/names/NameAnnotation.h"
#include "economy/EconomyEvents.h"
#include "economy/wallet/Money.h"
#include "engine/base/Error.h"

namespace Vrumble {

DEFINE_TYPE(MoneyPrice_Serializable, NAMED_FIELD(moneyType, WealthTypePopup("GetAllMoneyNames")) FIELDS(amount))

Sprite* MoneyPrice::GetIcon() const {
    const WealthType* currency = Type();
    return currency ? currency->GetIcon() : nullptr;
}

// Having exactly the amount is enough: 5 held pays a price of 5.
bool MoneyPrice::IsSufficientFunds() const {
    const WealthType* currency = Type();
    return currency && currency->GetCurrent() >= Amount();
}

void MoneyPrice::Pay(const PurchaseResultHandler& onResult) {
    // Checked before the payment, so nothing is taken when nobody could hear the result.
    if (!onResult) throw ArgumentError("invalid on result action, value cannot be null");
    const WealthType::Money* currency = Type();
    // Without a currency the wallet isn't touched.
    onResult(currency ? Money::HandlePurchase(*currency, Amount()) : PurchaseResult::InsufficientFunds());
}

EventParams MoneyPrice::CreateAnalytics() const {
    return EVENT::INAPP::PURCHASED_FOR_WEALTH(*this);
}

// Without a currency the space stays: an amount of 5 gives " 5".
std::string MoneyPrice::ToString() const {
    const WealthType* currency = Type();
    return (currency ? currency->FullName() : "") + " " + std::to_string(Amount());
}

}  // namespace Vrumble
