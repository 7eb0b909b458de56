/*
 * Keeps the player's amounts, which can be spent at once or in two steps. `SpendAllOrPart` only
 * notes the sum in `unsettled`, and `Get` subtracts it, so it counts as spent right away. `Settle`
 * then takes it out of `wallet`, or `GiveBackUnsettled` forgets it. Gains can wait in `buffer`
 * until `ReleaseBuffer` pays them out.
 */
#include "economy/wallet/Money.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "core/collections/CollectionsExtensions.h"
#include "core/values/NumericExtensions.h"
#include "economy/rewards/IBaseReward.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

DEFINE_TYPE(Money, FIELDS(wallet, buffer, boxes, countableBonuses))

Money& Money::Current() {
    return Wealth::Total().GetMoney();
}

Event<>& Money::OnMoneyChanged() {
    static FirstUse<Event<>> changed;
    return changed;
}

std::int64_t Money::Get(const std::string& type) {
    // A wallet of 100 with 30 unsettled gives 70, so the same money can't be spent twice.
    return GetValueOrDefault(Current().wallet, type) - GetValueOrDefault(Current().unsettled, type);
}

void Money::Put(const std::string& type, std::int64_t value) {
    std::int64_t& amount = Current().wallet[type];
    amount = AddWithinLimits(amount, value);
    OnMoneyChanged().RaiseGuarded();
}

bool Money::TrySpend(const std::string& type, std::int64_t value) {
    if (Get(type) < value) return false;
    Put(type, -value);
    return true;
}

PurchaseResult Money::HandlePurchase(const WealthType::Money& type, std::int64_t value) {
    return TrySpend(type, value) ? PurchaseResult::Success() : PurchaseResult::InsufficientFunds();
}

std::uint32_t Money::SpendAllOrPart(const std::string& type, std::uint32_t valueToSpend) {
    const std::int64_t available = Get(type);
    if (available <= 0) return 0;
    // With 20 available, a request for 50 spends 20. The result can't exceed `valueToSpend`, so it
    // fits the return type.
    const std::int64_t spent = std::min<std::int64_t>(available, valueToSpend);
    Current().unsettled[type] += spent;
    OnMoneyChanged().RaiseGuarded();
    return std::uint32_t(spent);
}

bool Money::Settle() {
    // Asked first, because `Current` would load the wealth.
    if (!Wealth::IsLoaded()) return false;
    const auto spent = std::exchange(Current().unsettled, {});
    // Both sides of the subtraction in `Get` fall by the same sum, so the visible amount stays and
    // no event is raised.
    for (const auto& [type, amount] : spent) Current().wallet[type] -= amount;
    return !spent.empty();
}

void Money::GiveBackUnsettled() {
    if (!Wealth::IsLoaded() || Current().unsettled.empty()) return;
    Current().unsettled.clear();
    OnMoneyChanged().RaiseGuarded();
}

void Money::PutToBuffer(const ICountableReward& reward) {
    const WealthType* type = reward.Type();
    if (!type) return;
    std::int64_t& amount = Current().buffer[type->FullName()];
    amount = AddWithinLimits(amount, reward.Amount());
}

void Money::ReleaseBuffer() {
    // The buffer is emptied before the first `Put`, so a listener that calls back in here doesn't
    // get the gains twice.
    for (const auto& [type, amount] : std::exchange(Current().buffer, {})) Put(type, amount);
    Wealth::SaveTotal();
}

void Money::RegisterBox(const WealthType::Box& boxType) {
    std::uint16_t& count = Current().boxes[boxType.FullName()];
    if (count < std::numeric_limits<std::uint16_t>::max()) ++count;
}

bool Money::PullAnyBox(std::string& boxName) {
    boxName.clear();
    auto& boxes = Current().boxes;
    if (boxes.empty()) return false;
    const auto first = boxes.begin();
    // A copy, because `erase` below destroys the entry that holds the key.
    const std::string name = first->first;
    const bool exists = first->second > 0;
    if (exists) {
        --first->second;
        boxName = name;
    }
    // Drops an entry whose last box was just taken as well as one that was already at 0. In the
    // second case the answer is false although other kinds may still have boxes.
    if (first->second == 0) boxes.erase(name);
    return exists;
}

}  // namespace Vrumble
