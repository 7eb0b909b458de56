/*
 * Turns designer data into the price that is shown and paid, and sends calls on to it.
 * InitShowable makes a store price or a money price at the full amount; a sale replaces the money
 * price with a reduced one. A sale set before InitShowable therefore needs ApplySaleToPrice after
 * it.
 */
#include "economy/prices/SerializablePrice.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "core/logs/Log.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/StoreProductPrice.h"
#include "engine/base/Error.h"

namespace Vrumble {

namespace {

/// Real numbers beyond the range of whole ones become the nearest of these.
std::int64_t ToWhole(float value) {
    // 2^63, one above the highest whole number, which a float can't hold exactly; hence the >=
    // below.
    constexpr float Highest = 0x1p63f;
    if (std::isnan(value)) return 0;
    if (value >= Highest) return std::numeric_limits<std::int64_t>::max();
    return std::int64_t(std::max(value, -Highest));
}

}  // namespace

DEFINE_TYPE(SerializablePrice, FIELDS(useIAP, id, amount) NEEDED(id, amount))

void SerializablePrice::InitShowable() {
    if (useIAP)
        resultPrice = std::make_shared<StoreProductPrice>(id);
    else
        SetMoney(amount);
}

// An unknown currency leaves the earlier result as it is, or null if there was none.
void SerializablePrice::SetMoney(std::int64_t resultAmount) {
    // Always a new one: who holds the old price goes on showing it.
    if (auto* currency = dynamic_cast<WealthType::Money*>(WealthType::FromName(id)))
        resultPrice = std::make_shared<MoneyPrice>(currency, resultAmount);
}

void SerializablePrice::SetSale(float value) {
    // NaN is sorted out first because clamp would let it through.
    sale = std::isnan(value) ? 0 : std::clamp(value, 0.f, 1.f);
    ApplySaleToPrice();
}

void SerializablePrice::ApplySaleToPrice() {
    // The fraction is cut off: 99 at a sale of 0.5 is 49.5 and costs 49.
    if (!useIAP) SetMoney(ToWhole((1 - sale) * float(amount)));
}

Sprite* SerializablePrice::GetIcon() const {
    if (resultPrice) return resultPrice->GetIcon();
    Console::Error("price is null");
    return nullptr;
}

void SerializablePrice::Pay(const PurchaseResultHandler& onResult) {
    if (resultPrice) return resultPrice->Pay(onResult);
    Log::Shout("trying to pay invalid price; info: " + ToString());
    // Reported as a result rather than thrown, so the buyer's handler still runs.
    onResult(PurchaseResult::Error(std::make_exception_ptr(NullReferenceError("invalid inner price"))));
}

std::string SerializablePrice::ToString() const {
    const auto* money = dynamic_cast<const MoneyPrice*>(resultPrice.get());
    const std::string result = !resultPrice ? "invalid price" : money ? money->ToString() : resultPrice->Info();
    return std::string("serializable price; Type: ") + (useIAP ? "IAP" : "Money") + ", " + result;
}

}  // namespace Vrumble
