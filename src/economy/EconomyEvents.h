#pragma once

#include <cstdint>
#include <string>

#include "app/analytics/EventParams.h"
#include "app/analytics/Events.h"

/// What the economy adds to the analytics events.
namespace Vrumble {

class IMoneyPrice;
class IPrice;
class IReward;
class SkinTransaction;
class WealthType;

namespace EVENT::INAPP {
/// The sender adds what was bought. A price without a currency has an empty one.
EventParams PURCHASED_FOR_WEALTH(const IMoneyPrice& price);
EventParams PURCHASED_FOR_WEALTH(const WealthType* type, std::int64_t amount);
}  // namespace EVENT::INAPP

namespace EVENT::CAR {
EventParams SKIN_PURCHASE(const SkinTransaction& skinTransaction);
}

/// Parameters that describe the economy's things. Each returns the event that it adds to.
namespace EventParamsExtensions {

/// "currency" and "price"; "unknown_price" for anything but an amount of money.
EventParams& AddPrice(EventParams& event, const IPrice* price);

/// A parameter for each base reward in it, named after its kind.
EventParams& AddReward(EventParams& event, IReward* reward);
template <class Rewards>
EventParams& AddRewards(EventParams& event, const Rewards& rewards) {
    for (const auto& reward : rewards) AddReward(event, reward.get());
    return event;
}

/// A base reward as the product of that number, or each in a pack of them, numbered from 0. Nothing for null.
EventParams& AddPurchasedProduct(EventParams& event, IReward* reward, int number = 0);
/// Numbered from 0.
template <class Rewards>
EventParams& AddPurchasedProducts(EventParams& event, const Rewards& rewards) {
    int number = 0;
    for (const auto& reward : rewards) AddPurchasedProduct(event, reward.get(), number++);
    return event;
}

}  // namespace EventParamsExtensions

}  // namespace Vrumble
