/*
 * Writes prices, rewards and purchases into analytics events as named parameters. Most functions
 * find out with dynamic_cast what an object is, and choose the parameters by that. AddReward and
 * AddPurchasedProduct reach the parts of a pack through the templates in the header, which call
 * them again for each part, so nested packs are followed too.
 */
#include "economy/EconomyEvents.h"

#include "economy/kinds/RewardTypeExtensions.h"
#include "economy/pipeline/Reward.h"
#include "economy/prices/ProvideableItem.h"
#include "economy/prices/SerializablePrice.h"
#include "economy/rewards/IRewardPack.h"
#include "engine/scene/Object.h"

namespace Vrumble {

namespace {

std::string FullName(const RewardType* type) {
    return type ? type->FullName() : "";
}

std::string ClassName(const IPrice& price) {
    // A price that is an asset gives the name of its own type. Of the others only
    // SerializablePrice is told apart, and the rest share the name "IPrice".
    if (const auto* asset = dynamic_cast<const Object*>(&price)) return std::string(asset->GetType().name);
    const bool isSerializable = dynamic_cast<const SerializablePrice*>(&price);
    return isSerializable ? std::string(TypeOf<SerializablePrice>().name) : "IPrice";
}

}  // namespace

EventParams EVENT::INAPP::PURCHASED_FOR_WEALTH(const IMoneyPrice& price) {
    return PURCHASED_FOR_WEALTH(price.Type(), price.Amount());
}

EventParams EVENT::INAPP::PURCHASED_FOR_WEALTH(const WealthType* type, std::int64_t amount) {
    return CUSTOM("PURCHASED_FOR_WEALTH").Param("currency", FullName(type)).Param("price", amount);
}

EventParams EVENT::CAR::SKIN_PURCHASE(const SkinTransaction& skinTransaction) {
    EventParams event = CUSTOM("SKIN_PURCHASE");
    event.Car(skinTransaction.ModelName()).Param("skin", skinTransaction.SkinName());
    // The cast gives null when the provider is null or no price, and the event then goes without
    // any price parameters, not even "unknown_price".
    if (const auto* price = dynamic_cast<const IPrice*>(skinTransaction.Provider()))
        EventParamsExtensions::AddPrice(event, price);
    return event;
}

namespace EventParamsExtensions {

EventParams& AddPrice(EventParams& event, const IPrice* price) {
    if (!price) return event.Param("unknown_price", "null");
    const auto* money = dynamic_cast<const IMoneyPrice*>(price);
    // Without an amount of money the class name is sent instead, which shows in the analytics what
    // kind of price it was.
    if (!money) return event.Param("unknown_price", ClassName(*price));
    return event.Param("currency", FullName(money->Type())).Param("price", money->Amount());
}

EventParams& AddReward(EventParams& event, IReward* reward) {
    // The base reward is tried first, so an object that is both would be written as one reward and
    // its content left alone.
    if (const auto* base = dynamic_cast<const IBaseReward*>(reward))
        return event.Param(RewardTypeExtensions::GetNameToEvent(base->Type()), Reward::GetInfoToEvent(base));
    // A pack has no parameter of its own, only those of its parts. Null fails both casts and
    // leaves the event unchanged.
    if (auto* pack = dynamic_cast<IComplexReward*>(reward)) AddRewards(event, pack->Content());
    return event;
}

EventParams& AddPurchasedProduct(EventParams& event, IReward* reward, int number) {
    if (const auto* base = dynamic_cast<const IBaseReward*>(reward)) {
        const RewardType* type = base->Type();
        // A reward that has no amount counts as one piece.
        const auto* countable = dynamic_cast<const ICountableReward*>(reward);
        return event.PurchasedProduct(type ? type->Prefix() : "", type ? type->Name() : "",
                                      countable ? countable->Amount() : 1, number);
    }
    // The parts of a pack are numbered from 0 again and the pack's own number isn't used: a pack
    // of two passed with number 2 gives products 0 and 1.
    if (auto* pack = dynamic_cast<IComplexReward*>(reward)) AddPurchasedProducts(event, pack->Content());
    return event;
}

}  // namespace EventParamsExtensions

}  // namespace Vrumble
